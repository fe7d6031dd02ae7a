import { useState } from 'react'

/** Runs at each opening, before anything is drawn, so that a dialog starts afresh and never shows its last values. */
export function useResetOnOpen(open: boolean, reset: () => void) {
  const [wasOpen, setWasOpen] = useState(open)
  if (open === wasOpen) return
  setWasOpen(open)
  if (open) reset()
}
