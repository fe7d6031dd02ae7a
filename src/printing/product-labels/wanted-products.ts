import { useEffect, useRef } from 'react'
import { getProduct } from '@/data/products'
import { useQueryParams } from '@/lib/navigation'
import { type LabelLine, readWanted, wantedLines } from './label-lines'

/** Loads, once, what the page's address asks for. What can't be read is left out. */
export function useWantedProducts(onFound: (lines: LabelLine[]) => void) {
  const parameters = useQueryParams()
  const isDone = useRef(false)
  useEffect(() => {
    if (isDone.current) return
    isDone.current = true
    const wanted = readWanted(parameters)
    const ids = new Set([...wanted.products, ...wanted.variants.map(([id]) => id)])
    void Promise.allSettled([...ids].map(getProduct)).then((answers) => {
      const found = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value.data : []))
      if (found.length > 0) onFound(wantedLines(wanted, found))
    })
  })
}
