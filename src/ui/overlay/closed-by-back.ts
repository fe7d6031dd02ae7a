import { useEffect } from 'react'
import { history } from '@/lib/navigation'

let isBack = false

/** Whether it is "Back" that closes something right now. Nobody means to drop with it what was typed there. */
export const isClosedByBack = () => isBack

/** Closes what was opened last, if it may be closed. */
export function closeByBack() {
  isBack = true
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }))
  isBack = false
}

/** Whether there is a panel that "Back" closes, instead of leaving the page below it. */
export const isForPanel = (action: string) =>
  action === 'BACK' && document.querySelector('[data-panel][data-state=open]') !== null

/** "Back" closes a panel, as people know it from their phones. */
export function useClosedByBack(open: boolean) {
  useEffect(() => {
    // Only while it is open: what may be blocked leaves a page a moment later.
    if (!open) return
    return history.block({
      enableBeforeUnload: false,
      blockerFn: ({ action }) => {
        if (!isForPanel(action)) return false
        closeByBack()
        return true
      },
    })
  }, [open])
}
