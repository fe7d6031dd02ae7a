import { Boxes } from 'lucide-react'
import { useInventoryDashboard } from '@/data/inventory/inventory'
import { useCan } from '@/lib/me'
import { DashboardPage } from '@/ui/figures/dashboard-page'
import { DeadStockList } from './dead-stock-list'
import {
  CHARTS,
  INVENTORY_HEALTH_SPECS,
  INVENTORY_PERFORMANCE_SPECS,
  INVENTORY_POSITION_SPECS,
  shownTo,
} from './figures'
import { ReorderList } from './reorder-list'
import { SupplyPanel } from './supply-panel'

/** How the stock did over a range of days, and what is about to change it. */
export default function InventoryDashboardPage() {
  const seesCosts = useCan()('catalog.products.cost_price.view')
  return (
    <DashboardPage
      title="Inventory dashboard"
      description="How stock is performing, and what is about to change it."
      breadcrumbs={[{ label: 'Inventory', href: '/dashboard/inventory' }, { label: 'Dashboard' }]}
      list={{ label: 'Open stock list', href: '/dashboard/inventory', icon: Boxes }}
      useFigures={useInventoryDashboard}
      health={{ title: 'Stock health', specs: INVENTORY_HEALTH_SPECS }}
      performance={shownTo(INVENTORY_PERFORMANCE_SPECS, seesCosts)}
      position={{ title: 'What you hold', specs: shownTo(INVENTORY_POSITION_SPECS, seesCosts) }}
      charts={shownTo(CHARTS, seesCosts)}
      outlook={(figures) => <SupplyPanel supply={figures?.supply} />}
      lists={(figures) => (
        <>
          <ReorderList rows={figures?.reorder} />
          <DeadStockList rows={figures?.dead_stock} />
        </>
      )}
    />
  )
}
