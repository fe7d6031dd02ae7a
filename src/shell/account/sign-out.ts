import { logout } from '@/lib/me'
import { mayGo, navigate } from '@/lib/navigation'
import { stopPush } from '@/lib/push'

const PATIENCE = 2000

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
