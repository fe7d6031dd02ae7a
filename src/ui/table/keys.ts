import { useState } from 'react'

const NO_KEYS: ReadonlySet<string> = new Set()

/** The rows or columns that are selected, open or hidden. `toggle` never changes, so that rows can rest. */
export function useKeys() {
  const [keys, set] = useState(NO_KEYS)
  const [toggle] = useState(() => (key: string) => {
    set((before) => {
      const after = new Set(before)
      if (!after.delete(key)) after.add(key)
      return after
    })
  })
  return { keys, toggle, set, clear: () => set(NO_KEYS) }
}
