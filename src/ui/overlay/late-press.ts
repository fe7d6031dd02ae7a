import type { MouseEvent } from 'react'

/** Between the presses of a double click, in milliseconds and pixels. */
const PAUSE = 500
const STEP = 16

/** The last two presses of this page, the latest first. */
let presses: PointerEvent[] = []
if (typeof window !== 'undefined') {
  window.addEventListener('pointerdown', (event) => (presses = [event, ...presses.slice(0, 1)]), true)
}

/**
 * Whether this press is the second of a double click that began outside of the panel. It was meant for what stood there
 * before the first one opened the panel, not for the "Delete" that has come under the pointer since.
 */
export function isStrayPress(panel: Element | null) {
  const [second, first] = presses
  return (
    first !== undefined &&
    second.timeStamp - first.timeStamp < PAUSE &&
    Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < STEP &&
    !panel?.contains(first.target as Node)
  )
}

/** What is on its way out takes no more presses, nor does what has just come: a double click would do everything twice. */
export function dropLatePress(event: MouseEvent<HTMLElement>) {
  const { currentTarget: panel, target, detail } = event
  // A key presses, too, and lists that open out of the panel look after themselves.
  const isStray = detail > 0 && panel.contains(target as Node) && isStrayPress(panel)
  if (panel.dataset.state !== 'closed' && !isStray) return
  event.preventDefault()
  event.stopPropagation()
}
