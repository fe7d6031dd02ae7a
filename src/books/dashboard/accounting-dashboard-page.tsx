import { Wallet } from 'lucide-react'
import { useAccountingDashboard } from '@/data/books/accounting-dashboard'
import { DashboardPage } from '@/ui/figures/dashboard-page'
import { CHARTS, healthSpecs, PERFORMANCE, POSITION } from './figures'
import { FutureRevenuePanel } from './future-revenue'
import { OutstandingEntries } from './outstanding-entries'

/** How the business did over a range of days, and what money is on its way or owed today. */
export default function AccountingDashboardPage() {
  return (
    <DashboardPage
      title="Accounting dashboard"
      description="How the business is doing, and what money is still on its way."
      breadcrumbs={[{ label: 'Cashbook', href: '/dashboard/accounting/cashbook' }, { label: 'Dashboard' }]}
      list={{ label: 'Open account', href: '/dashboard/accounting/cashbook', icon: Wallet }}
      useFigures={useAccountingDashboard}
      health={{ title: 'Business health', specs: healthSpecs() }}
      performance={PERFORMANCE}
      note="What comes back or is cancelled counts on that day here; the sales figures take it off the day of its order. Goods are an expense here once they are sold, and on Expenses when you buy them."
      position={{ title: 'Where you stand', specs: POSITION }}
      charts={CHARTS}
      outlook={(figures) => <FutureRevenuePanel future={figures?.future_revenue} />}
      lists={(figures) => (
        <>
          <OutstandingEntries kind="receivable" entries={figures?.receivables} />
          <OutstandingEntries kind="payable" entries={figures?.payables} />
        </>
      )}
    />
  )
}
