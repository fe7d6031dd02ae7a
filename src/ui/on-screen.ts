import { useCallback, useState } from 'react'

/** A ref for an element, and whether any of it is on the screen. */
export function useOnScreen() {
  const [isOnScreen, setIsOnScreen] = useState(false)
  const ref = useCallback((element: Element | null) => {
    if (!element) return
    const watch = new IntersectionObserver((changes) => setIsOnScreen(changes.at(-1)?.isIntersecting === true))
    watch.observe(element)
    return () => watch.disconnect()
  }, [])
  return [ref, isOnScreen] as const
}
