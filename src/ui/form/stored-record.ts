import { useContext, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import type { FieldValues, Path, UseFormReturn } from 'react-hook-form'
import { differ, layOver } from '@/data/lay-over'
import { tellUnsent } from '@/data/lost-answer'
import { Attempts } from '@/data/query'
import { isRefused } from '@/lib/api'
import { reportMistake } from '@/lib/client-errors'
import { sayWhileWaiting } from '@/lib/waiting'

/** What a form needs of the query that reads its record. */
export interface RecordRead<Source> {
  data: Source | undefined
  refetch: () => Promise<{ data: Source | undefined; isSuccess: boolean; error: unknown }>
  /** When it was last read, for this form or another part of the page. */
  dataUpdatedAt?: number
}

export interface RecordOptions<Values extends FieldValues, Source> {
  /** The form starts afresh at each opening. A page's form is open from the start. */
  open?: boolean
  /**
   * What the fields hold of the record; of a record with parts, of the one that `values` names. It makes nothing up, such
   * as random keys, or that would count as somebody's change. Amounts as `toMoney` writes them, or visiting one counts as
   * a change.
   */
  start: (source: Source | undefined, values?: NoInfer<Values>) => Values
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

/** Whether the fields can be shown: not while they wait for their record, nor when it could not be read. */
export type ReadState = 'waiting' | 'failed' | 'ready'

/** What a form begins with: no older copy of a record that it waits for. */
export const firstOf = <Source>({ read, fill }: { read?: RecordRead<Source>; fill?: 'untouched' }) =>
  fill === 'untouched' ? read?.data : undefined

/** Starts a form at each opening, and keeps it abreast of its record. */
export function useStoredRecord<Values extends FieldValues, Result, Source>(
  form: UseFormReturn<Values, unknown, Result>,
  stored: () => Values,
  record: RecordOptions<Values, Source>,
) {
  const { open = true, start, read, together, moving, fill, keep } = record
  const waits = read !== undefined && fill !== 'untouched'
  const [state, setState] = useState<ReadState>(waits ? 'waiting' : 'ready')
  const readError = useRef<unknown>(undefined)
  const opening = useRef(0)
  const attempts = useContext(Attempts)
  /**
   * What was sent when the last answer got lost. Unchanged, it is repeated as it was, so that it counts once; whatever
   * was changed since is laid over what that try has stored.
   */
  const lost = useRef('')
  /** The read of this opening, while it runs. */
  const reading = useRef<Promise<void>>(undefined)

  const begin = useEffectEvent((isOpen: boolean) => {
    opening.current++
    lost.current = ''
    if (!isOpen) return
    if (!keep || !form.formState.isDirty) {
      form.reset(start(firstOf(record)))
      if (attempts) attempts.count++
    }
    if (waits) setState('waiting')
  })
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
  const load = async () => {
    const isRead = await catchUp().catch((mistake) => {
      reportMistake(mistake, 'form')
      return false
    })
    if (waits && isRead !== undefined) setState(isRead ? 'ready' : 'failed')
  }
  const loadAtOpening = useEffectEvent(load)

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

  return {
    state,
    readError: readError.current,
    retry: () => {
      setState('waiting')
      void load()
    },
    lost,
    /** Whether the changes can be sent: over an older state they would undo those of others. Says so itself. */
    isUpToDate: async () => {
      const isRead = await sayWhileWaiting(async () => {
        // What was asked for at the opening may be older than a colleague's change.
        await reading.current
        return catchUp()
      })
      // A refused read says nothing of the change.
      if (isRead !== false || isRefused(readError.current)) return true
      tellUnsent(readError.current, 'Not saved yet: what is stored could not be read. Try again.')
      return false
    },
  }
}
