import { logout } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { unsubscribeFromPush } from '@/lib/push'

const PATIENCE = 2000

/** Ends the session on this device. Its alerts end first: they would tell the next person about this shop's orders. */
export async function signOut() {
  const enough = new Promise((resolve) => setTimeout(resolve, PATIENCE))
  await Promise.race([unsubscribeFromPush().catch(() => {}), enough])
  logout()
  navigate('/login', { replace: true })
}
