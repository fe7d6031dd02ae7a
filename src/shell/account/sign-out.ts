import { browser } from '@/lib/browser'
import { logout } from '@/lib/me'
import { stopPush } from '@/lib/push'
import { mayLeave } from '@/ui/form/outlast-session'

const PATIENCE = 2000

/**
 * Ends the session on this device, unless its user stays for the sake of unsaved work. Its alerts end first: they would
 * tell the next person about this shop's orders.
 */
export async function signOut() {
  if (!(await mayLeave())) return
  const enough = new Promise((resolve) => setTimeout(resolve, PATIENCE))
  await Promise.race([stopPush().catch(() => {}), enough])
  logout()
  // Loaded anew: whatever still runs here, such as an import, would go on in the name of whoever signs in next.
  browser.replace('/login')
}
