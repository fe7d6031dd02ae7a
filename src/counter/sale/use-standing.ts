import { useRef, useState } from 'react'
import { isUnsent } from '@/data/lost-answer'
import { isRefused } from '@/lib/api'
import { toast } from '@/lib/toast'

/** What becomes of a cart that is stored. */
type Fate = 'placed' | 'put aside'

/** A press that stores the cart. */
export interface Storing<Answer> {
  as: Fate
  send: () => Promise<Answer>
  /** Says why that has failed, or that nobody knows whether it has. */
  tell: (error: unknown, isLost: boolean) => void
}

interface Progress {
  /** Names the sale, in each window that holds its cart. */
  saleKey: string
  /** The sale was sent, whatever came of that: what is scanned from then on is the next customer's. */
  isClosed: boolean
  /** No answer has come. */
  mayBe?: Fate
}

const begun = (key?: string | null, isClosed = false): Progress => ({ saleKey: key ?? crypto.randomUUID(), isClosed })

/** How far the sale has come. From a press that stores it until the answer nothing in it changes, however long that takes. */
export function useStanding(savedKey?: string | null) {
  const [progress, setProgress] = useState(() => begun(savedKey))
  const [isStoring, setStoring] = useState(false)
  const running = useRef(false)
  const { mayBe } = progress

  /** Runs one thing at a time. */
  const lock = async <Answer>(task: () => Promise<Answer>) => {
    if (running.current) return undefined
    running.current = true
    setStoring(true)
    try {
      return await task()
    } finally {
      running.current = false
      setStoring(false)
    }
  }

  return {
    ...progress,
    isStoring,
    isFixed: isStoring || mayBe !== undefined,
    /** Whether the sale must stay as it was sent. The same press may send it once more. */
    refuses(as?: Fate) {
      if (running.current || !mayBe || mayBe === as) return running.current
      toast.info(`This cart may have been ${mayBe}`, {
        id: 'unanswered',
        description: 'Until it is sent again or cleared, nothing in it changes.',
      })
      return true
    },
    lock,
    store: <Answer>({ as, send, tell }: Storing<Answer>) =>
      lock(async () => {
        setProgress((now) => ({ ...now, isClosed: true }))
        let isLost = false
        try {
          return await send()
        } catch (error) {
          // What never left may have been stored by the try before.
          isLost = !isRefused(error) && (!isUnsent(error) || mayBe !== undefined)
          tell(error, isLost)
        } finally {
          setProgress((now) => ({ ...now, mayBe: isLost ? as : undefined }))
        }
      }),
    /** Begins the next sale, or goes on with one that has a name. */
    begin: (...sale: Parameters<typeof begun>) => setProgress(begun(...sale)),
  }
}

export type Standing = ReturnType<typeof useStanding>
