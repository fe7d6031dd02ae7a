import type { KeyboardEvent } from 'react'

/**
 * Leads from one figure to the next with Enter, as a column is filled in; for the element around them. Enter then
 * doesn't send a form of which only half is typed.
 */
export function nextOnEnter(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== 'Enter' || !(event.target instanceof HTMLInputElement)) return
  event.preventDefault()
  const fields = [...event.currentTarget.querySelectorAll<HTMLInputElement>('input:enabled')]
  const next = fields[fields.indexOf(event.target) + 1]
  next?.focus()
  next?.select()
}
