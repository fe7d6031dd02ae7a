import type { MouseEvent } from 'react'

/** The last two presses of this page, the latest first. */
let presses: PointerEvent[] = []
if (typeof window !== 'undefined') {
  window.addEventListener('pointerdown', (event) => (presses = [event, ...presses.slice(0, 1)]), true)
}

/** The second press of a double click on the button that opens a panel lies outside of it. It must not close it again. */
export function isSecondPress() {
  const [second, first] = presses
  return (
    first !== undefined &&
    second.timeStamp - first.timeStamp < 500 &&
    Math.hypot(second.clientX - first.clientX, second.clientY - first.clientY) < 16
  )
}

/**
 * What is on its way out takes no more presses: a double click would do everything twice. Nor does a panel take the second
 * press of a double click that has opened it, since a "Delete" may have come under the pointer.
 */
export function dropLatePress(event: MouseEvent<HTMLElement>) {
  const { currentTarget: panel, target, detail } = event
  const isStray = detail > 1 && panel.contains(target as Node) && !panel.contains(presses[1]?.target as Node)
  if (panel.dataset.state !== 'closed' && !isStray) return
  event.preventDefault()
  event.stopPropagation()
}
