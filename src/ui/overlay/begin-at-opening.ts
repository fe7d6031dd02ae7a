import { useState } from 'react'

/** Runs at each opening, before anything is drawn: a dialog without a form starts afresh too. */
export function useBeginAtOpening(open: boolean, begin: () => void) {
  const [wasOpen, setWasOpen] = useState(open)
  if (open === wasOpen) return
  setWasOpen(open)
  if (open) begin()
}
