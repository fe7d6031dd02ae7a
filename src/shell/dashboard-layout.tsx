import { Outlet } from '@tanstack/react-router'
import { useEffect } from 'react'
import { navigate } from '@/lib/navigation'
import { getToken, onSessionEnd } from '@/lib/session'
import { DashboardFrame } from './dashboard-frame'
import { forgetRecentSearches } from './search/recent-searches'

export default function DashboardLayout() {
  useEffect(() => {
    if (getToken() === null) navigate('/login', { replace: true })
  }, [])
  // However the session ends, the next person at this device must not see whom the last one looked up.
  useEffect(() => onSessionEnd(forgetRecentSearches), [])
  return (
    <DashboardFrame>
      <Outlet />
    </DashboardFrame>
  )
}
