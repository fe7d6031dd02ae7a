import { useEffect, useRef, useState } from 'react'
import { getProduct } from '@/data/catalogue/products'
import { useQueryParams } from '@/lib/navigation'
import { type LabelLine, readWanted, wantedLines } from './label-lines'

/** Loads, once, what the page's address asks for, and tells whether it still does. What can't be read is left out. */
export function useWantedProducts(onFound: (lines: LabelLine[]) => void) {
  const parameters = useQueryParams()
  const [wanted] = useState(() => readWanted(parameters))
  const ids = [...new Set([...wanted.products, ...wanted.variants.map(([id]) => id)])]
  const [isLoading, setLoading] = useState(ids.length > 0)
  const isAsked = useRef(false)
  useEffect(() => {
    if (isAsked.current) return
    isAsked.current = true
    void Promise.allSettled(ids.map(getProduct)).then((answers) => {
      const found = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value.data : []))
      if (found.length > 0) onFound(wantedLines(wanted, found))
      setLoading(false)
    })
  })
  return isLoading
}
