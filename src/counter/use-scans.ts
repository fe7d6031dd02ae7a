import { useEffect, useEffectEvent, useState } from 'react'
import type { PosProduct } from '@/data/counter-products'
import { useFindProduct } from './browse/find-product'

/** Sells what is scanned, in the order of the codes. While the cashier is asked something, the next ones wait. */
export function useScans(isBusy: boolean, onAdd: (product: PosProduct) => void, onFound: () => void) {
  const [waiting, setWaiting] = useState<PosProduct[]>([])
  const addNext = useEffectEvent(() => {
    onAdd(waiting[0])
    setWaiting(([, ...rest]) => rest)
  })
  const isNext = !isBusy && waiting.length > 0
  // biome-ignore lint/correctness/useExhaustiveDependencies: each one that waits has its turn
  useEffect(() => {
    if (isNext) addNext()
  }, [isNext, waiting])

  return useFindProduct((product) => {
    onFound()
    if (isBusy || waiting.length > 0) setWaiting((now) => [...now, product])
    else onAdd(product)
  })
}
