import { lazy, Suspense, useEffect } from 'react'
import { fetchToaster, toaster } from '@/lib/toast'

const Toaster = lazy(() => toaster)

/** The place of all messages. Hardly any comes before somebody has touched the page. */
export function Toasts() {
  useEffect(() => {
    const touches = ['pointerdown', 'keydown']
    for (const touch of touches) window.addEventListener(touch, fetchToaster, { once: true })
    return () => {
      for (const touch of touches) window.removeEventListener(touch, fetchToaster)
    }
  }, [])
  return (
    <Suspense>
      <Toaster />
    </Suspense>
  )
}
