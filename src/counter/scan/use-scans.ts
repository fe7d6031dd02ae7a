import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { isRefused } from '@/lib/api'
import { plainDigits } from '@/lib/digits'
import { toast } from '@/lib/toast'
import type { Standing } from '../sale/use-standing'
import { type FoundProduct, findProduct } from './find-product'

/** For so long the goods of a refused code may still lie on the counter. */
const WARNING = 20_000

/** After so long the cart names what still waits. */
const LATE = 3000

interface Scan {
  id: number
  code: string
  isLate: boolean
  /** Absent while its code is being looked up. */
  found?: FoundProduct
  /** The sale had been sent before, and gets it all the same. */
  isAdded?: boolean
}

/** Too many requests are no answer to this one. */
const isFinal = (error: unknown) => isRefused(error) && error.status !== 429

/** Tries until there is an answer: while the line breaks off, goods go into the bag all the same. */
async function lookUp(code: string, end: AbortSignal): Promise<FoundProduct | undefined> {
  try {
    return await findProduct(code, end)
  } catch (error) {
    if (end.aborted || isFinal(error)) throw error
  }
  await new Promise((resolve) => setTimeout(resolve, 1000 + Math.random() * 1000))
  return lookUp(code, end)
}

/**
 * What was scanned and is not in the cart yet, in its order: a quick cashier doesn't wait for the answers. A sale is sent
 * with all that was scanned for it, so whatever waits once it is closed is the next customer's.
 */
export function useScans(onFound: () => void, { isClosed, isFixed }: Standing) {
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

  /** What may have been typed is taken out of its field if it means a product, else nobody hears of it. */
  const scan = async (typed: string, takeOut?: () => void) => {
    const code = plainDigits(typed.trim())
    const id = ++count.current
    const end = new AbortController()
    ends.set(id, end)
    setScans((now) => [...now, { id, code, isLate: false }])
    setTimeout(() => change(id, { isLate: true }), LATE)
    try {
      const found = await lookUp(code, end.signal)
      if (found) {
        takeOut?.()
        onFound()
        return change(id, { found })
      }
      if (!takeOut) toast.error('No exact product match — refine the search', { description: code })
    } catch {
      if (!end.signal.aborted) toast.error(`${code} could not be looked up. Try again.`, { duration: WARNING })
    } finally {
      ends.delete(id)
    }
    drop(id)
  }
  const codes = scans.map(({ isAdded, ...one }) => ({
    ...one,
    name: one.found?.product.name ?? one.code,
    isForNext: isClosed && !isAdded,
  }))
  const own = codes.filter(({ isForNext }) => !isForNext)
  return {
    scan,
    /** Something that belongs to this customer is still on its way into the cart. */
    isUnderWay: own.length > 0,
    isNextWaiting: own.length < codes.length,
    waiting: codes.filter(({ isLate, isForNext }) => isLate || isForNext),
    /** Gives the sale a code of the next customer's. Absent while it can't change. */
    addToSale: isFixed ? undefined : (id: number) => change(id, { isAdded: true }),
    drop,
    /** Leaves the next customer's. */
    dropAll: () => {
      for (const { id } of own) drop(id)
    },
    next: own[0]?.found,
    takeNext: () => drop(own[0].id),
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
