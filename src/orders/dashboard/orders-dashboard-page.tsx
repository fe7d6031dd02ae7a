/*
 * Puts the orders dashboard together from a shared layout, the lists of figures and three
 * components of its own. It loads nothing itself: it hands over the hook `useOrdersDashboard`, and
 * the layout passes the figures back to the functions for the outlook and the lists.
 */
import { ShoppingCart } from 'lucide-react'
import { useOrdersDashboard } from '@/data/orders/order-dashboard'
import { DashboardPage } from '@/ui/figures/dashboard-page'
import { CourierScorecard } from './courier-scorecard'
import { CHARTS, HEALTH, PERFORMANCE, POSITION } from './figures'
import { OrderBook } from './order-book'
import { WaitingOrders } from './waiting-orders'

/** How selling went over a range of days, and which orders wait for somebody's decision today. */
export default function OrdersDashboardPage() {
  // The figures may be undefined in these functions. The `?.` passes that on, and each child
  // decides what to show without data.
  return (
    <DashboardPage
      title="Orders dashboard"
      description="How selling is going, and what is stuck waiting on you."
      breadcrumbs={[{ label: 'Orders', href: '/dashboard/orders' }, { label: 'Dashboard' }]}
      list={{ label: 'Open order list', href: '/dashboard/orders', icon: ShoppingCart }}
      useFigures={useOrdersDashboard}
      health={{ title: 'Order health', specs: HEALTH }}
      performance={PERFORMANCE}
      position={{ title: 'Where your orders stand', specs: POSITION }}
      charts={CHARTS.map((chart) => ({ ...chart, emptyText: 'No orders in this range' }))}
      outlook={(figures) => <OrderBook book={figures?.book} />}
      lists={(figures) => (
        <>
          <WaitingOrders orders={figures?.attention} />
          <CourierScorecard scores={figures?.couriers} />
        </>
      )}
    />
  )
}
