import type { Me } from '@/lib/me'
import { AppLockCard } from '@/shell/native/app-lock-card'
import { ChangePasswordCard } from './change-password-card'
import { TwoFactorCard } from './two-factor-card'

/** How the signed-in user proves who he is. */
export const SecurityTab = ({ user }: { user: Me['user'] }) => (
  <div className="grid max-w-2xl grid-cols-1 gap-4">
    <TwoFactorCard isOn={user.two_factor_enabled} />
    <AppLockCard />
    <ChangePasswordCard user={user} />
  </div>
)
