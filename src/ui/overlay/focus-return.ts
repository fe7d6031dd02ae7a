import { useState } from 'react'
import { type FocusSpot, focusSpot, spotOf } from './focus-spot'

let before: FocusSpot[] = []

/** The focused element and, when that lies in a menu, picker or dialog that may close now, where that was opened from. */
function focusedSpots() {
  const focused = document.activeElement
  if (!(focused instanceof HTMLElement) || focused === document.body) return []
  const overlay = focused.closest('[role="menu"], [role="dialog"]')
  const opener = overlay?.id && document.querySelector<HTMLElement>(`[data-opens="${CSS.escape(overlay.id)}"]`)
  before = [spotOf(focused), ...(opener ? [spotOf(opener)] : overlay ? before : [])]
  return before
}

/**
 * Remembers what had the focus when an overlay was opened, and gives it back, if only to its place. Answers false when
 * that is gone too, or when the overlay has a trigger, which gets the focus anyway.
 */
export function useFocusReturn(open = false) {
  const [wasOpen, setWasOpen] = useState(false)
  const [spots, setSpots] = useState<FocusSpot[]>([])
  if (open !== wasOpen) {
    setWasOpen(open)
    if (open) setSpots(focusedSpots())
  }
  return () => {
    const spot = spots.find(({ element }) => element.isConnected) ?? spots.at(-1)
    return spot !== undefined && focusSpot(spot)
  }
}

/** What was opened from a menu or list has the focus by now, and the button of that must not take it back. */
export function leaveFocus(event: Event) {
  if (document.activeElement !== document.body) event.preventDefault()
}
