import { useEffect, useLayoutEffect } from 'react'
import { shell } from '@/lib/native/shell'
import { history } from '@/lib/navigation'

/** What "Back" closes, instead of leaving the page below it. */
const OPEN = '[data-panel][data-state=open], [data-radix-popper-content-wrapper] > [data-state=open]'

/** All that is open and that "Back" closes, the lowest first. */
export const findOpen = () => document.querySelectorAll(OPEN)

export const isForPanel = (action: string) => action === 'BACK' && findOpen().length > 0

let isBack = false

/** Whether it is "Back" that closes something right now. Nobody means to drop with it what was typed there. */
export const isClosedByBack = () => isBack

/** Closes what was opened last, if it may be closed. */
export function closeByBack() {
  isBack = true
  document.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }))
  isBack = false
}

let isLeaving = false

/** While somebody is asked whether he leaves the page, the next one has its place in the history: the question adds none. */
export function useLeaving(isAsked: boolean) {
  // Before the question itself counts as open.
  useLayoutEffect(() => {
    if (!isAsked) return
    isLeaving = true
    return () => {
      isLeaving = false
    }
  }, [isAsked])
}

let quiet: ReturnType<typeof setTimeout>

/** A second "Back" on the heels of the first may leave the page standing, but not its place in the history. */
function keepPlace() {
  clearTimeout(quiet)
  quiet = setTimeout(() => {
    // That question is asked at the next page's address.
    if (isLeaving) return keepPlace()
    const away = history.location.state.__TSR_index - window.history.state.__TSR_index
    if (away) window.history.go(away)
  }, 1000)
}

/** "Back" closes a panel or menu, as people know it from their phones. */
export function useClosedByBack(open: boolean) {
  useEffect(() => {
    // Only while it is open: what may be blocked leaves a page a moment later.
    if (!open) return
    // From a tab's first page "Back" leaves the dashboard, and nobody is asked. The app's own button closes by itself.
    if (!history.canGoBack() && !isLeaving && !shell.isActive()) {
      history.push(history.location.href, undefined, { ignoreBlocker: true })
    }
    return history.block({
      enableBeforeUnload: false,
      blockerFn: ({ action }) => {
        if (!isForPanel(action)) return false
        closeByBack()
        keepPlace()
        return true
      },
    })
  }, [open])
}
