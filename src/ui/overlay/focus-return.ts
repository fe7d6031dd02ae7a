import { useState } from 'react'

/** The focused element and, when that is an entry of a menu or picker about to close, the button that opened it. */
function focusedPlaces() {
  const focused = document.activeElement
  if (!focused || focused === document.body) return []
  const overlay = focused.closest('[role="menu"], [role="dialog"]')
  const opener = overlay?.id && document.querySelector(`[aria-controls="${CSS.escape(overlay.id)}"]`)
  return opener ? [focused, opener] : [focused]
}

/**
 * Remembers what had the focus when an overlay was opened, and gives it back. Answers false when that is gone, or when
 * the overlay has a trigger, which gets the focus anyway.
 */
export function useFocusReturn(open = false) {
  const [wasOpen, setWasOpen] = useState(false)
  const [places, setPlaces] = useState<Element[]>([])
  if (open !== wasOpen) {
    setWasOpen(open)
    if (open) setPlaces(focusedPlaces())
  }
  return () => {
    const place = places.find((element) => element.isConnected)
    if (place instanceof HTMLElement) place.focus({ preventScroll: true })
    return place !== undefined
  }
}
