/** Whom to tell when something has happened. */
export function createListeners() {
  const listeners = new Set<() => void>()
  return {
    /** Answers the way to stop listening. */
    subscribe: (listener: () => void) => {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    tell: () => {
      for (const listener of listeners) listener()
    },
  }
}
