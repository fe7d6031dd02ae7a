import { useEffect } from 'react'
import { getToken } from '@/lib/session'

/**
 * A session that ends leaves the page, also one that people leave without a question. While something typed is not stored,
 * the browser asks then: whoever stays can sign in in another tab and save here.
 */
export function useOutlastSession(isChanged: boolean) {
  useEffect(() => {
    if (!isChanged) return
    const ask = (event: BeforeUnloadEvent) => {
      if (getToken() === null) event.preventDefault()
    }
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isChanged])
}
