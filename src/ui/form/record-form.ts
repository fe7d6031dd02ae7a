import { zodResolver } from '@hookform/resolvers/zod'
import { useRouter } from '@tanstack/react-router'
import { type FormEvent, useContext, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import {
  type DefaultValues,
  type FieldError,
  type FieldValues,
  get,
  type Path,
  type PathValue,
  type Resolver,
  useForm,
} from 'react-hook-form'
import type { ZodMiniType } from 'zod/mini'
import { differ, layOver } from '@/data/lay-over'
import { tellFailure } from '@/data/lost-answer'
import { Attempts } from '@/data/query'
import { ApiError, ConnectionError, isRefused } from '@/lib/api'
import { reportMistake } from '@/lib/client-errors'
import { toast } from '@/lib/toast'
import { sayWhileWaiting } from '@/lib/waiting'
import { useOutlastSession } from './outlast-session'

/** What a form needs of the query that reads its record. */
export interface RecordRead<Source> {
  data: Source | undefined
  refetch: () => Promise<{ data: Source | undefined; isSuccess: boolean; error: unknown }>
  /** When it was last read, for this form or another part of the page. */
  dataUpdatedAt?: number
}

interface RecordFormOptions<Values extends FieldValues, Result, Source> {
  /** The form starts afresh at each opening. A page's form is open from the start. */
  open?: boolean
  /**
   * What the fields hold of the record; of a record with parts, of the one that `values` names. It makes nothing up, such
   * as random keys, or that would count as somebody's change. Amounts as `toMoney` writes them, or visiting one counts as
   * a change.
   */
  start: (source: Source | undefined, values?: NoInfer<Values>) => Values
  /** Made with `zod/mini`; each rule brings its own words. Without any, the server decides. */
  rules?: ZodMiniType<Result, Values>
  /**
   * Reads the stored record: at the opening, for which the form waits, and once more before it sends. Whatever nobody
   * has touched here is then sent as others have stored it meanwhile.
   */
  read?: RecordRead<Source>
  /** Fields that make sense only together, such as the lines of an address: who changes one of them sends them all. */
  together?: (keyof Values)[]
  /** Units that sales move while the form is open, also in its rows: what somebody makes of them is a difference. */
  moving?: string[]
  /** "untouched" opens at once, and lets that read fill only the fields that nobody has changed. */
  fill?: 'untouched'
  /** What was typed stays when the form is closed, until it was sent. */
  keep?: boolean
}

/** What the frames of a form (`FormSheet`, `FormDialog`, a page) need to know of it. */
export interface Sendable<Result, Values = unknown> {
  /** Whether the fields can be shown: not while they wait for their record, nor when it could not be read. */
  state: 'waiting' | 'failed' | 'ready'
  /** Why the record could not be read. */
  readError?: unknown
  retry: () => void
  isSending: boolean
  isDirty: boolean
  /**
   * Sends the values once they are right, and answers whether that succeeded. Wrong fields say so instead. `stored` is
   * what the fields hold of the record as it is by now.
   */
  submit: (event: FormEvent<HTMLFormElement>, send: (values: Result, stored: Values) => unknown) => Promise<boolean>
}

/**
 * The one form over a record. Text fields take `text`, all other controls `value`; `error` says what is wrong with a
 * field. The rest is React Hook Form's own: `register`, `watch`, `setValue`, `control`.
 */
export function useRecordForm<Values extends FieldValues, Result = Values, Source = undefined>({
  open = true,
  start,
  rules,
  read,
  together,
  moving,
  fill,
  keep = false,
}: RecordFormOptions<Values, Result, Source>) {
  const waits = read !== undefined && fill !== 'untouched'
  const [state, setState] = useState<Sendable<Result, Values>['state']>(waits ? 'waiting' : 'ready')
  const readError = useRef<unknown>(undefined)
  const form = useForm<Values, unknown, Result>({
    resolver: rules && (read ? lettingPass<Values, Result>(zodResolver(rules), () => stored()) : zodResolver(rules)),
    defaultValues: start(waits ? undefined : read?.data) as DefaultValues<Values>,
    shouldFocusError: false,
  })
  const { errors, isDirty, isSubmitted, isSubmitting } = form.formState
  const opening = useRef(0)
  const attempts = useContext(Attempts)
  const router = useRouter({ warn: false })
  /**
   * What was sent when the last answer got lost. Unchanged, it is repeated as it was, so that it counts once; whatever
   * was changed since is laid over what that try has stored.
   */
  const lost = useRef('')
  /** Known at once, so that a second press sends nothing. */
  const sending = useRef(false)

  const begin = useEffectEvent((isOpen: boolean) => {
    opening.current++
    lost.current = ''
    if (!isOpen) return
    if (!keep || !form.formState.isDirty) {
      form.reset(start(waits ? undefined : read?.data))
      if (attempts) attempts.count++
    }
    if (waits) setState('waiting')
  })
  /** What the fields hold of the stored record, as far as it is known here. */
  const stored = (): Values => form.control._defaultValues as DefaultValues<Values> as Values
  /** Reads the record, and lays over it what was changed here. Answers false where it could not be read. */
  const catchUp = async () => {
    const mine = opening.current
    const answer = await read?.refetch()
    if (!answer || mine !== opening.current) return
    readError.current = answer.error
    if (!answer.isSuccess) return false
    const now = start(answer.data, form.getValues())
    const values = form.getValues()
    // A try whose answer got lost may have been stored: then it is what the changes since began with.
    const tried: Values | null = lost.current ? JSON.parse(lost.current) : null
    const isStored = tried && !differ(layOver(now, stored(), tried, together), now)
    for (const [name, value] of Object.entries(
      layOver(now, isStored ? tried : stored(), values, together, tried ? [] : moving),
    )) {
      if (differ(value, values[name])) form.setValue(name as Path<Values>, value)
    }
    form.reset(now, { keepValues: true })
    return true
  }
  /** Whether the changes can be sent: over an older state they would undo those of others. Says so itself. */
  const isUpToDate = async () => {
    const isRead = await sayWhileWaiting(async () => {
      // What was asked for at the opening may be older than a colleague's change.
      await reading.current
      return catchUp()
    })
    // A refused read says nothing of the change.
    if (isRead !== false || isRefused(readError.current)) return true
    tellFailure(readError.current, 'Not saved yet: what is stored could not be read. Try again.')
    return false
  }
  const load = async () => {
    const isRead = await catchUp().catch((mistake) => {
      reportMistake(mistake, 'form')
      return false
    })
    if (waits && isRead !== undefined) setState(isRead ? 'ready' : 'failed')
  }
  const loadAtOpening = useEffectEvent(load)
  /** The read of this opening, while it runs. */
  const reading = useRef<Promise<void>>(undefined)
  const [waitsToSend, setWaitsToSend] = useState(false)

  // Only an opening starts the form, before anything is drawn; what arrives later must not change it.
  useLayoutEffect(() => begin(open), [open])
  useEffect(() => {
    if (!open) return
    const mine = loadAtOpening().finally(() => {
      if (reading.current === mine) reading.current = undefined
    })
    reading.current = mine
  }, [open])

  const recover = useEffectEvent(() => {
    if (open && state === 'failed') void load()
  })
  // Another part of the page has read the same record since: it can be read again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: only a new answer counts
  useEffect(recover, [read?.dataUpdatedAt])

  const isSending = isSubmitting || waitsToSend
  const leadToWrongField = useWrongField(isSending)
  useOutlastSession(open && isDirty)

  /** Puts the server's messages under their fields. */
  const refuse = (error: unknown, element: HTMLFormElement) => {
    if (!(error instanceof ApiError)) {
      // Requests tell their failures themselves.
      if (error instanceof ConnectionError) return
      reportMistake(error, 'form')
      toast.error('Something went wrong on this page. What you entered is still here.')
      return
    }
    const values = form.getValues()
    for (const [name, [message]] of Object.entries(error.errors ?? {})) {
      if (get(values, name) === undefined) continue
      form.setError(name as Path<Values>, { type: 'server', message })
      leadToWrongField(element)
    }
  }

  const submit: Sendable<Result, Values>['submit'] = async (event, send) => {
    event.preventDefault()
    // The form may stand inside another one, which must not be submitted with it.
    event.stopPropagation()
    if (sending.current || !open) return false
    sending.current = true
    const element = event.currentTarget
    // What the server refused last time must not keep the next try from being sent.
    form.clearErrors()
    let succeeded = false
    try {
      if (read && lost.current !== JSON.stringify(form.getValues())) {
        setWaitsToSend(true)
        if (!(await isUpToDate())) return false
      }
      await form.handleSubmit(
        async (values) => {
          try {
            succeeded = (await send(values, stored())) !== false
            lost.current = ''
            if (succeeded) await arrival(router)
          } catch (error) {
            lost.current = isRefused(error) ? '' : JSON.stringify(form.getValues())
            refuse(error, element)
          }
        },
        () => leadToWrongField(element),
      )()
    } catch (mistake) {
      // In the rules, or in what the fields make of the record.
      refuse(mistake, element)
    } finally {
      setWaitsToSend(false)
      sending.current = false
    }
    // What is stored is no change any more.
    if (succeeded) form.reset(keep ? start(undefined) : form.getValues())
    return succeeded
  }

  return {
    ...form,
    state,
    readError: readError.current,
    retry: () => {
      setState('waiting')
      void load()
    },
    isUpToDate,
    stored,
    isDirty,
    isSending,
    submit,

    /** For text fields: what `Input` and `Textarea` take. */
    text: (name: Path<Values>) => form.register(name),

    /** For all other controls: their value, and how they change it. */
    value: <Name extends Path<Values>>(name: Name) => ({
      value: form.watch(name),
      onChange: (value: PathValue<Values, Name>) =>
        form.setValue(name, value, { shouldDirty: true, shouldValidate: isSubmitted }),
    }),

    /** What is wrong with a field, as `Field` takes it. */
    error: (name: Path<Values>) => ({ error: (get(errors, name) as FieldError | undefined)?.message }),
  }
}

/** A text that came wrongly written with the record holds up nobody who changes something else. */
const lettingPass =
  <Values extends FieldValues, Result>(
    check: Resolver<Values, unknown, Result>,
    stored: () => Values,
  ): Resolver<Values, unknown, Result> =>
  async (values, ...rest) => {
    const answer = await check(values, ...rest)
    const came = Object.entries(answer.errors)
      .filter(([name, error]) => error?.type === 'invalid_format' && !differ(values[name], stored()[name]))
      .map(([name]) => name)
    if (came.length === 0) return answer
    const all = (text: (name: string) => string) => Object.fromEntries(came.map((name) => [name, text(name)]))
    const others = await check({ ...values, ...all(() => '') }, ...rest)
    const isRight = Object.keys(others.errors).length === 0
    return isRight ? { values: { ...(others.values as Result), ...all((name) => values[name]) }, errors: {} } : others
  }

/** Leads to the first wrong field of a form, as soon as it is marked and can take the focus: not while the form sends. */
function useWrongField(isSending: boolean) {
  const sought = useRef<HTMLFormElement>(null)
  useEffect(() => {
    const wrong = isSending ? null : sought.current?.querySelector<HTMLElement>('[aria-invalid="true"]')
    if (!wrong) return
    sought.current = null
    wrong.scrollIntoView({ block: 'center' })
    wrong.focus({ preventScroll: true })
  })
  return (form: HTMLFormElement) => {
    sought.current = form
  }
}

/** Where a success leads to another page, nothing more can be sent from this one until that stands. */
const arrival = (router?: ReturnType<typeof useRouter>) =>
  new Promise<void>((resolve) => {
    if (router?.state.status !== 'pending') return resolve()
    const stop = router.subscribe('onResolved', () => {
      stop()
      resolve()
    })
  })
