import { useSyncExternalStore } from 'react'
import { createListeners } from '@/lib/listeners'

const panels: HTMLElement[] = []
const { subscribe, tell } = createListeners()

/** Counts a panel among the open ones until the answer is called. */
export function standOpen(panel: HTMLElement) {
  panels.push(panel)
  // It tells of the opening too, once the panel has been laid out; and a turned phone gives it another place.
  const size = new ResizeObserver(tell)
  size.observe(panel)
  return () => {
    size.disconnect()
    panels.splice(panels.indexOf(panel), 1)
    tell()
  }
}

/** Where the panel that was opened last begins, from the left; undefined unless it reaches the page's top. */
export const useTopPanelEdge = () =>
  useSyncExternalStore(subscribe, () => {
    const panel = panels.at(-1)
    return panel?.offsetTop === 0 ? panel.offsetLeft : undefined
  })
