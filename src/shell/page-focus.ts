import { type RefObject, useEffect, useState } from 'react'
import { usePath } from '@/lib/navigation'
import { type FocusSpot, focusSpot, spotOf } from '@/ui/overlay/focus-spot'

/**
 * Keeps the focus where it was when the focused row, button or folder goes away, or is off for a while. Who works by key
 * or ear would otherwise begin at the top of the page again.
 */
export function usePageFocus(pane: RefObject<HTMLElement | null>) {
  const path = usePath()
  const [opened, setOpened] = useState(path)
  useEffect(() => {
    if (path === opened || !pane.current) return
    setOpened(path)
    pane.current.ariaLabel = document.title
    // Who follows a link by key goes on in the page, and hears its name. Who types or answers something isn't disturbed.
    if (document.activeElement !== document.body && !document.activeElement?.closest('a')) return
    pane.current.tabIndex = -1
    pane.current.focus({ preventScroll: true })
  }, [path, opened, pane])
  useEffect(() => {
    const page = pane.current
    if (!page) return
    let spot: FocusSpot | undefined
    const remember = ({ target }: FocusEvent) => {
      spot = target instanceof HTMLElement && page.contains(target) ? spotOf(target) : undefined
    }
    const forget = ({ target }: PointerEvent) => {
      if (!spot?.element.contains(target as Node)) spot = undefined
    }
    /** On its way to another control the focus is nowhere for a moment. */
    const leave = ({ relatedTarget }: FocusEvent) => {
      if (page.contains(relatedTarget as Node | null)) spot = undefined
    }
    const keep = () => {
      if (!spot || document.activeElement !== document.body || spot.element.matches(':disabled')) return
      const lost = spot
      spot = undefined
      focusSpot(lost)
    }
    const changes = new MutationObserver(keep)
    changes.observe(page, { childList: true, subtree: true })
    document.addEventListener('focusin', remember)
    document.addEventListener('focusout', leave, true)
    document.addEventListener('pointerdown', forget, true)
    return () => {
      changes.disconnect()
      document.removeEventListener('focusin', remember)
      document.removeEventListener('focusout', leave, true)
      document.removeEventListener('pointerdown', forget, true)
    }
  }, [pane])
}
