import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { isRefused } from '@/lib/api'
import { plainDigits } from '@/lib/digits'
import { endWhenSilent } from '@/lib/silence'
import { toast } from '@/lib/toast'
import { type FoundProduct, findProduct } from './find-product'

/** For so long the goods of a refused code may still lie on the counter. */
const WARNING = 20_000

/** After so long the cart names what still waits. */
const LATE = 3000

/** Of a line that hangs nothing is heard any more, while the next try may go through. */
const PATIENCE = 8000

interface Scan {
  id: number
  code: string
  isLate: boolean
  /** Absent while its code is being looked up. */
  found?: FoundProduct
}

/** Too many requests are no answer to this one. */
const isFinal = (error: unknown) => isRefused(error) && error.status !== 429

/** Tries until there is an answer: while the line breaks off, goods go into the bag all the same. */
async function lookUp(code: string, end: AbortSignal): Promise<FoundProduct | undefined> {
  try {
    return await endWhenSilent(PATIENCE, (signal) => findProduct(code, signal), end)
  } catch (error) {
    if (end.aborted || isFinal(error)) throw error
  }
  await new Promise((resolve) => setTimeout(resolve, 1000 + Math.random() * 1000))
  return lookUp(code, end)
}

/** What was scanned and is not in the cart yet, in its order: a quick cashier doesn't wait for the answers. */
export function useScans(onFound: () => void) {
  const [scans, setScans] = useState<Scan[]>([])
  const [ends] = useState(() => new Map<number, AbortController>())
  const count = useRef(0)
  const change = (id: number, changes: Partial<Scan>) =>
    setScans((now) =>
      now.some((one) => one.id === id) ? now.map((one) => (one.id === id ? { ...one, ...changes } : one)) : now,
    )
  const drop = (id: number) => {
    ends.get(id)?.abort()
    setScans((now) => now.filter((one) => one.id !== id))
  }
  useEffect(
    () => () => {
      for (const end of ends.values()) end.abort()
    },
    [ends],
  )

  const scan = async (typed: string) => {
    const code = plainDigits(typed.trim())
    const id = ++count.current
    const end = new AbortController()
    ends.set(id, end)
    setScans((now) => [...now, { id, code, isLate: false }])
    setTimeout(() => change(id, { isLate: true }), LATE)
    try {
      const found = await lookUp(code, end.signal)
      if (found) {
        onFound()
        return change(id, { found })
      }
      toast.error('No exact product match — refine the search', { description: code })
    } catch {
      if (!end.signal.aborted) toast.error(`${code} could not be looked up. Try again.`, { duration: WARNING })
    } finally {
      ends.delete(id)
    }
    drop(id)
  }
  return {
    scan,
    /** Something that belongs to this customer is still on its way into the cart. */
    isUnderWay: scans.length > 0,
    late: scans.filter(({ isLate }) => isLate),
    drop,
    dropAll: () => {
      for (const { id } of scans) drop(id)
    },
    next: scans[0]?.found,
    takeNext: () => setScans(([, ...rest]) => rest),
  }
}

export type Scans = ReturnType<typeof useScans>

/** Sells what was scanned, one after the other. While the cashier is asked something, the next ones wait. */
export function useSellScanned({ next, takeNext }: Scans, isBusy: boolean, onSell: (found: FoundProduct) => void) {
  const sell = useEffectEvent((found: FoundProduct) => {
    onSell(found)
    takeNext()
  })
  // In the frame that its answer changes, not in the one after it.
  useLayoutEffect(() => {
    if (next && !isBusy) sell(next)
  }, [next, isBusy])
}
