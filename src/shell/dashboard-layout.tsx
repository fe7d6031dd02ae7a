import { Outlet } from '@tanstack/react-router'
import { useEffect, useState } from 'react'
import { navigate } from '@/lib/navigation'
import { getToken } from '@/lib/session'
import { OnDemand } from '@/ui/overlay/on-demand'
import { DashboardFrame } from './dashboard-frame'
import { FunLoader } from './fun-loader'
import { useSetupIsDue } from './setup/setup-due'
import { TourProvider } from './tour/tour-provider'

const loadGate = () => import('./setup/setup-gate')

export default function DashboardLayout() {
  const [isVisitor] = useState(() => typeof document !== 'undefined' && getToken() === null)
  useEffect(() => {
    if (isVisitor) navigate('/login', { replace: true })
  }, [isVisitor])
  // Whoever goes back after signing out must not see the shop that was left.
  return isVisitor ? <FunLoader /> : <Dashboard />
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
