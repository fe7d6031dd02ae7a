import { useSyncExternalStore } from 'react'

const panels: HTMLElement[] = []
const listeners = new Set<() => void>()

function change(make: () => void) {
  make()
  for (const listener of listeners) listener()
}

const subscribe = (changed: () => void) => {
  listeners.add(changed)
  return () => void listeners.delete(changed)
}

/** Counts a panel among the open ones until the answer is called. */
export function standOpen(panel: HTMLElement) {
  change(() => panels.push(panel))
  return () => change(() => panels.splice(panels.indexOf(panel), 1))
}

/** The panel that was opened last. */
export const useTopPanel = () => useSyncExternalStore(subscribe, () => panels.at(-1))
