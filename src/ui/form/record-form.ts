import { zodResolver } from '@hookform/resolvers/zod'
import { useRouter } from '@tanstack/react-router'
import { type FormEvent, useEffect, useRef, useState } from 'react'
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
import { differ } from '@/data/lay-over'
import { ApiError, ConnectionError, isRefused } from '@/lib/api'
import { reportMistake } from '@/lib/client-errors'
import { toast } from '@/lib/toast'
import { useOutlastSession } from './outlast-session'
import { firstOf, type ReadState, type RecordOptions, useStoredRecord } from './stored-record'

interface RecordFormOptions<Values extends FieldValues, Result, Source> extends RecordOptions<Values, Source> {
  /** Made with `zod/mini`; each rule brings its own words. Without any, the server decides. */
  rules?: ZodMiniType<Result, Values>
}

/** What the frames of a form (`FormSheet`, `FormDialog`, a page) need to know of it. */
export interface Sendable<Result, Values = unknown> {
  state: ReadState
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
  rules,
  ...record
}: RecordFormOptions<Values, Result, Source>) {
  const { open = true, start, read, keep } = record
  const form = useForm<Values, unknown, Result>({
    resolver: rules && (read ? lettingPass<Values, Result>(zodResolver(rules), () => stored()) : zodResolver(rules)),
    defaultValues: start(firstOf(record)) as DefaultValues<Values>,
    shouldFocusError: false,
  })
  const { errors, isDirty, isSubmitted, isSubmitting } = form.formState
  /** What the fields hold of the stored record, as far as it is known here. */
  const stored = (): Values => form.control._defaultValues as DefaultValues<Values> as Values
  const { lost, isUpToDate, ...reading } = useStoredRecord(form, stored, record)
  const router = useRouter({ warn: false })
  /** Known at once, so that a second press sends nothing. */
  const sending = useRef(false)
  const [waitsToSend, setWaitsToSend] = useState(false)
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
    ...reading,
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
