import { logout } from '@/lib/me'
import { history, navigate } from '@/lib/navigation'
import { stopPush } from '@/lib/push'

const PATIENCE = 2000

/** Asks about unsaved work as `navigate` does, but goes nowhere yet. Answers whether the user may go. */
async function mayGo(href: string) {
  const { pathname, search } = new URL(href, window.location.origin)
  const nextLocation = { ...history.location, href, pathname, search, hash: '' }
  for (const { blockerFn } of history._getBlockers()) {
    if (await blockerFn({ currentLocation: history.location, nextLocation, action: 'REPLACE' })) return false
  }
  return true
}

/**
 * Ends the session on this device, unless its user stays for the sake of unsaved work. Its alerts end first: they would
 * tell the next person about this shop's orders.
 */
export async function signOut() {
  if (!(await mayGo('/login'))) return
  const enough = new Promise((resolve) => setTimeout(resolve, PATIENCE))
  await Promise.race([stopPush().catch(() => {}), enough])
  logout()
  navigate('/login', { replace: true, saved: true })
}
