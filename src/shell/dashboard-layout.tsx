import { Outlet } from '@tanstack/react-router'
import { useState } from 'react'
import { useHasNoStore } from '@/lib/me'
import { lazyPart } from '@/ui/lazy-part'
import { OnDemand } from '@/ui/overlay/on-demand'
import { DashboardFrame } from './dashboard-frame'
import { FunLoader } from './fun-loader'
import { useSetupIsDue } from './setup/setup-due'
import { useSignedIn } from './signed-in'
import { TourProvider } from './tour/tour-provider'

const NoStore = lazyPart(() => import('./stores/no-store'))
const loadGate = () => import('./setup/setup-gate')

export default function DashboardLayout() {
  const hasNoStore = useHasNoStore()
  if (!useSignedIn()) return <FunLoader />
  return hasNoStore ? <NoStore /> : <Dashboard />
}

function Dashboard() {
  const isSetupDue = useSetupIsDue()
  // Hides the gate at once; the platform's answer follows.
  const [gateClosed, setGateClosed] = useState(false)
  return (
    <TourProvider>
      <DashboardFrame>
        <Outlet />
      </DashboardFrame>
      {isSetupDue && !gateClosed && <OnDemand load={loadGate} open onOpenChange={() => setGateClosed(true)} />}
    </TourProvider>
  )
}
