import { useLayoutEffect, useRef } from 'react'

export function scrollerOf(element: Element): Element {
  const parent = element.parentElement
  if (!parent) return document.documentElement
  return /auto|scroll/.test(getComputedStyle(parent).overflowY) ? parent : scrollerOf(parent)
}

/**
 * Keeps a list where it is while something comes and goes above it: the first tick must not push the next row away
 * from under the finger. The page scrolls along; where it is too short for that, the newcomer lies over what is above.
 */
export function useKeepInPlace(isThere: boolean) {
  const newcomer = useRef<HTMLDivElement>(null)
  useLayoutEffect(() => {
    const element = newcomer.current
    if (!isThere || !element) return
    const scroller = scrollerOf(element)
    const { height, top } = element.getBoundingClientRect()
    const room = Math.max(0, top - scroller.getBoundingClientRect().top)
    const before = scroller.scrollTop
    scroller.scrollTop = before + height
    const scrolled = scroller.scrollTop - before
    element.style.marginTop = `${-Math.min(height - scrolled, room)}px`
    return () => {
      element.style.marginTop = ''
      scroller.scrollTop -= scrolled
    }
  }, [isThere])
  return newcomer
}
