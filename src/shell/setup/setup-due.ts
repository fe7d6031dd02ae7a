import { useOnboardingStatus } from '@/data/shell/onboarding'
import { useCan } from '@/lib/me'
import { usePath } from '@/lib/navigation'
import type { Right } from '@/lib/rights'

const NEEDED: Right[] = ['settings.store.view', 'delivery.zones.view', 'accounting.payment_methods.view']

/** Whether a new shop still has to be set up, and the user is somebody who can do it. */
export function useSetupIsDue() {
  const status = useOnboardingStatus().data
  const can = useCan()
  const path = usePath()
  if (!status || path === '/dashboard/billing' || !NEEDED.every(can)) return false
  return !status.state.setup_done_at && !status.has_product && !status.has_order && !status.has_pos_session
}
