import { useRouter } from '@tanstack/react-router'
import { type RefObject, useEffect } from 'react'

/** A new page starts at its top; a page that the user goes back to stands where it was left. */
export function usePageScroll(pane: RefObject<HTMLElement | null>) {
  const router = useRouter()
  useEffect(() => {
    const left = new Map<string | undefined, number>()
    const leave = router.subscribe('onBeforeLoad', ({ fromLocation }) => {
      left.set(fromLocation?.state.__TSR_key, pane.current?.scrollTop ?? 0)
    })
    const arrive = router.subscribe('onRendered', ({ pathChanged, toLocation }) => {
      if (pathChanged) pane.current?.scrollTo({ top: left.get(toLocation.state.__TSR_key) ?? 0, behavior: 'instant' })
    })
    return () => {
      leave()
      arrive()
    }
  }, [router, pane])
}
