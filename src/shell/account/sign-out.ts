import { logout } from '@/lib/me'
import { navigate } from '@/lib/navigation'

/** Ends the session on this device and leads to the sign-in page. */
export function signOut() {
  logout()
  navigate('/login', { replace: true })
}
