import { type RefObject, useEffect } from 'react'
import { type FocusSpot, focusSpot, spotOf } from '@/ui/overlay/focus-spot'

/**
 * Keeps the focus where it was when the focused row, button or folder goes away, or is off for a while. Who works by key
 * or ear would otherwise begin at the top of the page again.
 */
export function usePageFocus(pane: RefObject<HTMLElement | null>) {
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
    const keep = () => {
      if (!spot || document.activeElement !== document.body || spot.element.matches(':disabled')) return
      const lost = spot
      spot = undefined
      focusSpot(lost)
    }
    const changes = new MutationObserver(keep)
    changes.observe(page, { childList: true, subtree: true })
    document.addEventListener('focusin', remember)
    document.addEventListener('pointerdown', forget, true)
    return () => {
      changes.disconnect()
      document.removeEventListener('focusin', remember)
      document.removeEventListener('pointerdown', forget, true)
    }
  }, [pane])
}
