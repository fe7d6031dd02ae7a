import type { KeyboardEvent } from 'react'

/**
 * Shift+Tab leads from a panel that holds the focus itself, as at its opening, to its last control. The browser would
 * leave the panel, and be sent back to where it was.
 */
export function tabBack(event: KeyboardEvent<HTMLElement>) {
  const panel = event.currentTarget
  if (event.key !== 'Tab' || !event.shiftKey || event.target !== panel) return
  event.preventDefault()
  const controls = panel.querySelectorAll<HTMLElement>('a, button, input, select, textarea, [tabindex]')
  // One that is hidden, disabled or inert doesn't take the focus.
  ;[...controls].reverse().some((control) => {
    if (control.tabIndex >= 0) control.focus()
    return control === document.activeElement
  })
}
