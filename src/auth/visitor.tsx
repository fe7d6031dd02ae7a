import { useEffect } from 'react'
import { navigate } from '@/lib/navigation'
import { getToken } from '@/lib/session'

const isPrerendering = typeof document === 'undefined'

/** Leads who is signed in to the dashboard, or where he was going, also right after signing in. True for visitors. */
export function useRedirectIfSignedIn(destination = '/dashboard') {
  const isVisitor = isPrerendering || getToken() === null
  useEffect(() => {
    if (!isVisitor) navigate(destination, { replace: true })
  }, [isVisitor, destination])
  return isVisitor
}

const LEAVE = "try { if (localStorage.getItem('auth_token')) location.replace('/dashboard') } catch {}"

/** The same in the page rendered ahead of time, before anything of it is painted. */
export const EarlyRedirect = () =>
  // biome-ignore lint/security/noDangerouslySetInnerHtml: a fixed text
  isPrerendering && <script dangerouslySetInnerHTML={{ __html: LEAVE }} />
