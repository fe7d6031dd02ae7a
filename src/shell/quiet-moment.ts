import { useEffect, useState } from 'react'
import { findOpen } from '@/ui/overlay/closed-by-back'

const PAUSE = 1000
const FIELDS = 'input, textarea, select, iframe, [contenteditable=true]'

let typedAt = Number.NEGATIVE_INFINITY

// A scanner types without any field, too.
if (typeof window !== 'undefined') {
  window.addEventListener('keydown', (event) => (typedAt = event.timeStamp), { capture: true })
}

/** Whether nobody types, chooses or answers anything: only then may something open that nobody has asked for. */
export const isQuiet = () =>
  performance.now() - typedAt > PAUSE && !document.activeElement?.matches(FIELDS) && findOpen().length === 0

/** Whether there has been such a moment. */
export function useQuietMoment() {
  const [hasCome, setCome] = useState(isQuiet)
  useEffect(() => {
    if (hasCome) return
    const timer = setInterval(() => setCome(isQuiet()), PAUSE / 4)
    return () => clearInterval(timer)
  }, [hasCome])
  return hasCome
}
