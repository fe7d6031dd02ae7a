import { useSyncExternalStore } from 'react'

function watch(onChange: () => void) {
  const observer = new MutationObserver(onChange)
  observer.observe(document.body, { childList: true })
  return () => observer.disconnect()
}

const isAsked = () => document.querySelector('[role="alertdialog"]') !== null

/** Whether a question is open, whichever part of the counter asks it. */
export const useIsAsked = () => useSyncExternalStore(watch, isAsked)
