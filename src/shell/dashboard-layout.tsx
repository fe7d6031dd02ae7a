import { Outlet } from '@tanstack/react-router'
import { useEffect, useState } from 'react'
import { navigate } from '@/lib/navigation'
import { getToken, onSessionEnd } from '@/lib/session'
import { OnDemand } from '@/ui/overlay/on-demand'
import { DashboardFrame } from './dashboard-frame'
import { forgetRecentSearches } from './search/recent-searches'
import { useSetupIsDue } from './setup/setup-due'
import { TourProvider } from './tour/tour-provider'

const loadGate = () => import('./setup/setup-gate')

export default function DashboardLayout() {
  const isSetupDue = useSetupIsDue()
  // Hides the gate at once; the platform's answer follows.
  const [gateClosed, setGateClosed] = useState(false)
  useEffect(() => {
    if (getToken() === null) navigate('/login', { replace: true })
  }, [])
  // However the session ends, the next person at this device must not see whom the last one looked up.
  useEffect(() => onSessionEnd(forgetRecentSearches), [])
  return (
    <TourProvider>
      <DashboardFrame>
        <Outlet />
      </DashboardFrame>
      {isSetupDue && !gateClosed && <OnDemand load={loadGate} open onOpenChange={() => setGateClosed(true)} />}
    </TourProvider>
  )
}
