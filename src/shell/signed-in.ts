import { useEffect, useState } from 'react'
import { navigate } from '@/lib/navigation'
import { getToken } from '@/lib/session'

/** Whether a page may be drawn. Visitors are led to the sign-in page, also those who go back after signing out. */
export function useSignedIn() {
  const [isVisitor] = useState(() => typeof document !== 'undefined' && getToken() === null)
  useEffect(() => {
    if (isVisitor) navigate('/login', { replace: true })
  }, [isVisitor])
  return !isVisitor
}
