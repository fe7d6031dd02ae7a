import type { KeyboardEvent } from 'react'

/**
 * Leads from one figure to the next with Enter, as a column is filled in; for the element around them. Enter then
 * doesn't send a form of which only half is typed. What is typed after the last figure belongs to none of them.
 */
export function nextOnEnter(event: KeyboardEvent<HTMLElement>, atEnd?: () => void) {
  const { currentTarget: around, target } = event
  // What opens over the form, such as a picker or the form of a new supplier, has an Enter of its own.
  if (event.key !== 'Enter' || !(target instanceof HTMLInputElement) || !around.contains(target)) return
  event.preventDefault()
  const fields = [...around.querySelectorAll<HTMLInputElement>('input:enabled:not([type="file"])')]
  const next = fields[fields.indexOf(target) + 1]
  if (next) {
    next.focus()
    next.select()
  } else {
    target.blur()
    atEnd?.()
  }
}
