import { useLayoutEffect, useRef } from 'react'
import { scrollerOf } from './keep-in-place'

/** Leads to the top of a list whose page was turned at its end. */
export function useBeginAtTop(page: number) {
  const list = useRef<HTMLDivElement>(null)
  const shown = useRef(page)
  useLayoutEffect(() => {
    const element = list.current
    if (!element || shown.current === page) return
    shown.current = page
    const top = Math.max(0, scrollerOf(element).getBoundingClientRect().top)
    if (element.getBoundingClientRect().top < top) element.scrollIntoView()
  }, [page])
  return list
}
