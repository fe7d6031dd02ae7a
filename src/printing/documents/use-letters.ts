import { useSyncExternalStore } from 'react'

let arrived = 0

function subscribe(changed: () => void) {
  const note = (event: Event) => {
    arrived = event.timeStamp
    changed()
  }
  document.fonts.addEventListener('loadingdone', note)
  return () => document.fonts.removeEventListener('loadingdone', note)
}

/** Draws a document anew once more letters are there: they may be wider than those that stood in for them. */
export const useLetters = () =>
  useSyncExternalStore(
    subscribe,
    () => arrived,
    () => 0,
  )
