import { Outlet } from '@tanstack/react-router'
import { useEffect } from 'react'
import { navigate } from '@/lib/navigation'
import { getToken } from '@/lib/session'
import { DashboardFrame } from './dashboard-frame'

export default function DashboardLayout() {
  useEffect(() => {
    if (getToken() === null) navigate('/login', { replace: true })
  }, [])
  return (
    <DashboardFrame>
      <Outlet />
    </DashboardFrame>
  )
}
