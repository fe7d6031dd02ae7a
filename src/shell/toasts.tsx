import { lazy, Suspense, useEffect } from 'react'
import { fetchToaster, toaster } from '@/lib/toast'

/** For so many milliseconds a page that has just been drawn has the line for itself. */
const SOON = 3000

const Toaster = lazy(() => toaster)

/**
 * The place of all messages. Hardly any comes before somebody has touched the page, but by then the line may be gone, and
 * that is what has to be told.
 */
export function Toasts() {
  useEffect(() => {
    const touches = ['pointerdown', 'keydown']
    const soon = setTimeout(fetchToaster, SOON)
    for (const touch of touches) window.addEventListener(touch, fetchToaster, { once: true })
    return () => {
      clearTimeout(soon)
      for (const touch of touches) window.removeEventListener(touch, fetchToaster)
    }
  }, [])
  return (
    <Suspense>
      <Toaster />
    </Suspense>
  )
}
