import { useEffect, useState } from 'react'
import { findOpen } from '@/ui/overlay/closed-by-back'

const PAUSE = 1000
const FIELDS = 'input, textarea, select, iframe, [contenteditable=true]'
/** On a slow line its content comes long after the press. */
const ASKED_FOR = '[data-opens][aria-expanded=true]'

let typedAt = Number.NEGATIVE_INFINITY

// A scanner types without any field, too.
if (typeof window !== 'undefined') {
  window.addEventListener('keydown', (event) => (typedAt = event.timeStamp), { capture: true })
}

/** Whether nobody types, chooses or answers anything: only then may something open that nobody has asked for. */
export const isQuiet = () =>
  performance.now() - typedAt > PAUSE &&
  !document.activeElement?.matches(FIELDS) &&
  findOpen().length === 0 &&
  !document.querySelector(ASKED_FOR)

/** Whether there has been such a moment. */
export function useQuietMoment() {
  // Never at once: two panels that come in the same moment would lock each other.
  const [hasCome, setCome] = useState(false)
  useEffect(() => {
    if (hasCome) return
    const timer = setInterval(() => setCome(isQuiet()), PAUSE / 4)
    return () => clearInterval(timer)
  }, [hasCome])
  return hasCome
}
