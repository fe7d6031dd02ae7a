import { useLayoutEffect, useRef } from 'react'
import { scrollerOf } from './keep-in-place'

/** Leads to the top of a list whose page was turned at its end, and stays there while the rows come. */
export function useBeginAtTop(page: number, isLoading: boolean) {
  const list = useRef<HTMLDivElement>(null)
  const shown = useRef(page)
  const settled = useRef(page)
  useLayoutEffect(() => {
    const element = list.current
    if (!element || settled.current === page) return
    const scroller = scrollerOf(element) as HTMLElement
    // The browser would keep the page buttons in sight, and so lead to the end of the new rows.
    scroller.style.overflowAnchor = 'none'
    if (shown.current !== page) {
      shown.current = page
      const top = Math.max(0, scroller.getBoundingClientRect().top)
      if (element.getBoundingClientRect().top < top) element.scrollIntoView()
    }
    const release = () => {
      scroller.style.overflowAnchor = ''
    }
    if (isLoading) return release
    // It sees to that when it lays out the rows, in the next frame.
    let frame = requestAnimationFrame(() => {
      frame = requestAnimationFrame(() => {
        settled.current = page
        release()
      })
    })
    return () => {
      cancelAnimationFrame(frame)
      release()
    }
  }, [page, isLoading])
  return list
}
