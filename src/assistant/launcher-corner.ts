import { useLayoutEffect, useState } from 'react'
import { flushSync } from 'react-dom'

const GAP = 12

const isShown = (bar: Element) => bar.getBoundingClientRect().height > 0

/** The upper edge of a bar that lies where the launcher would, if there is one. */
function edgeBelow({ bottom, height }: { bottom: number; height: number }) {
  const end = window.innerHeight - bottom
  // It is as wide as it is high.
  const side = window.innerWidth - 2 * GAP - height
  const edges = [...document.querySelectorAll('[data-bottom-bar]')]
    .map((bar) => bar.getBoundingClientRect())
    .filter((bar) => bar.height > 0 && bar.right > side && bar.top < end + GAP && bar.bottom > end - height)
    .map((bar) => bar.top)
  return edges.length > 0 ? Math.min(...edges) : null
}

/**
 * Keeps the launcher clear of the page while it stands in its corner: above bars such as "Save changes", with room for
 * it at the page's end. Answers how far above the window's end it stands, where that is not the usual place.
 */
export function useCorner(isInCorner: boolean, place: { bottom: number; height: number }) {
  const [bottom, setBottom] = useState<number | null>(null)
  const { bottom: usual, height } = place
  useLayoutEffect(() => {
    if (!isInCorner) return
    const root = document.documentElement
    let frame = 0
    let shown: number | null = null
    const look = () => {
      const edge = edgeBelow({ bottom: usual, height })
      const next = edge === null ? null : window.innerHeight - edge + GAP
      // With the frame that shows the bar, or it would first lie on "Save".
      if (next !== shown && frame) flushSync(() => setBottom(next))
      else setBottom(next)
      shown = next
      frame = 0
      const hasFoot = [...document.querySelectorAll('[data-bottom-bar=page]')].some(isShown)
      const state = hasFoot ? 'above-foot' : 'in-corner'
      // This runs with every change of the page, whose styles must not be worked out anew for nothing.
      if (root.dataset.launcher !== state) root.dataset.launcher = state
    }
    const lookSoon = () => {
      frame ||= requestAnimationFrame(look)
    }
    look()
    const changes = new MutationObserver(lookSoon)
    const page = document.querySelector('main')
    if (page) changes.observe(page, { childList: true, subtree: true })
    window.addEventListener('scroll', lookSoon, { capture: true, passive: true })
    window.addEventListener('resize', lookSoon)
    return () => {
      cancelAnimationFrame(frame)
      changes.disconnect()
      window.removeEventListener('scroll', lookSoon, { capture: true })
      window.removeEventListener('resize', lookSoon)
      delete root.dataset.launcher
    }
  }, [isInCorner, usual, height])
  return bottom
}
