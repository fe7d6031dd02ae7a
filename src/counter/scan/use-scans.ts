import { useQueryClient } from '@tanstack/react-query'
import { useEffectEvent, useLayoutEffect, useRef, useState } from 'react'
import { toast } from '@/lib/toast'
import { plainDigits } from '@/ui/input/digits'
import { type FoundProduct, findProduct } from './find-product'

/** For so long the goods of a lost code may still lie on the counter. */
const WARNING = 20_000

interface Scan {
  id: number
  /** Absent while its code is being looked up. */
  found?: FoundProduct
}

/** What was scanned and is not in the cart yet, in its order: a quick cashier doesn't wait for the answers. */
export function useScans(onFound: () => void) {
  const [scans, setScans] = useState<Scan[]>([])
  const count = useRef(0)
  const cache = useQueryClient()

  const scan = async (typed: string) => {
    const text = plainDigits(typed.trim())
    const id = ++count.current
    const drop = () => setScans((now) => now.filter((one) => one.id !== id))
    setScans((now) => [...now, { id }])
    try {
      // Tried again like any other read: while the line breaks off, goods go into the bag all the same.
      const found = await cache.fetchQuery({
        queryKey: ['pos', 'scan', text],
        queryFn: async () => (await findProduct(text)) ?? null,
        gcTime: 0,
      })
      if (found) {
        onFound()
        // The same code twice in a row gets one answer, and is sold twice.
        return setScans((now) => now.map((one) => (one.id === id ? { id, found: { ...found } } : one)))
      }
      toast.error('No exact product match — refine the search', { description: text })
    } catch {
      toast.error(`${text} could not be looked up. Try again.`, { duration: WARNING })
    }
    drop()
  }
  return {
    scan,
    /** Something that belongs to this customer is still on its way into the cart. */
    isUnderWay: scans.length > 0,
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
