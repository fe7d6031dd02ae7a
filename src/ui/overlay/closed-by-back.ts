import { useEffect } from 'react'
import { history } from '@/lib/navigation'
import { isAskedAbout } from '@/ui/form/outlast-session'

/** Closes what was opened last, if it may be closed. */
export const pressEscape = () =>
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }))

/**
 * "Back" closes a panel, as people know it from their phones, instead of leaving the page below it. With something
 * unsaved it asks instead: not every form does so when it is closed.
 */
export function useClosedByBack(id: string) {
  useEffect(
    () =>
      history.block({
        enableBeforeUnload: false,
        blockerFn: ({ action }) => {
          const isOpen = document.getElementById(id)?.dataset.state === 'open'
          if (action !== 'BACK' || !isOpen || isAskedAbout()) return false
          pressEscape()
          return true
        },
      }),
    [id],
  )
}
