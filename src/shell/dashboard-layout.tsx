import { Outlet } from '@tanstack/react-router'

export default function DashboardLayout() {
  return (
    <div className="min-h-dvh p-4">
      <main className="rounded-card bg-card p-6">
        <Outlet />
      </main>
    </div>
  )
}
