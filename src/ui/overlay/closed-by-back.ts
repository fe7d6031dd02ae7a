import { useEffect } from 'react'
import { history } from '@/lib/navigation'

/** Closes what was opened last, if it may be closed: it asks first where something would be lost. */
export const pressEscape = () =>
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }))

/** "Back" closes a panel, as people know it from their phones, instead of leaving the page below it. */
export function useClosedByBack(id: string) {
  useEffect(
    () =>
      history.block({
        enableBeforeUnload: false,
        blockerFn: ({ action }) => {
          const isOpen = document.getElementById(id)?.dataset.state === 'open'
          if (action !== 'BACK' || !isOpen) return false
          pressEscape()
          return true
        },
      }),
    [id],
  )
}
