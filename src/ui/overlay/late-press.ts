import type { MouseEvent } from 'react'

/** What is on its way out takes no more presses: a double click would do everything twice. */
export function dropLatePress(event: MouseEvent<HTMLElement>) {
  if (event.currentTarget.dataset.state !== 'closed') return
  event.preventDefault()
  event.stopPropagation()
}
