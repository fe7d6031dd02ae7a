import { ChartLine, Grid3x3, List, SlidersHorizontal } from 'lucide-react'
import { useInventorySummary, useSkuMap, useStoreInventoryCapabilities } from '@/data/inventory/inventory'
import { InsightsTab } from '@/inventory/insights/insights-tab'
import { QuickReceive } from '@/inventory/receiving/quick-receive'
import { StockTable } from '@/inventory/stock-table/stock-table'
import { useCan } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Awaited } from '@/ui/base/awaited'
import { Button } from '@/ui/base/button'
import { PageHeader } from '@/ui/base/page-header'
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@/ui/base/tabs'
import { PageFoot } from '@/ui/form/page-foot'
import { InventoryKpiStrip } from './inventory-kpi-strip'
import { QuickActionBar } from './quick-action-bar'
import { quickActionsFor } from './quick-actions'
import { SkuMapTab } from './sku-map-tab'

/** What the shop holds and where, and the way to everything that changes it. */
export default function InventoryPage() {
  const summary = useInventorySummary()
  const map = useSkuMap()
  const capabilities = useStoreInventoryCapabilities()
  const can = useCan()
  return (
    <>
      <PageHeader
        title="Inventory"
        description="Stock levels across every product, variant and warehouse."
        // On phones the actions stand in the foot, and only their gap would be left here.
        className="max-sm:mb-1"
        actions={
          can('inventory.update') && (
            <div className="flex gap-2 max-sm:hidden">
              <InventoryActionButtons />
            </div>
          )
        }
      />
      <InventoryKpiStrip read={summary} />
      <Awaited read={capabilities} className="block">
        <QuickActionBar groups={quickActionsFor(can, capabilities.data?.data)} />
        <Tabs defaultValue="stock">
          <TabsList className="mb-3">
            <TabsTrigger value="stock">
              <List aria-hidden />
              Stock
            </TabsTrigger>
            <TabsTrigger value="map">
              <Grid3x3 aria-hidden />
              SKU map
            </TabsTrigger>
            <TabsTrigger value="insights">
              <ChartLine aria-hidden />
              Insights
            </TabsTrigger>
          </TabsList>
          <TabsContent value="stock">
            <StockTable />
          </TabsContent>
          <TabsContent value="map">
            <SkuMapTab map={map} />
          </TabsContent>
          <TabsContent value="insights">
            <InsightsTab read={summary} />
          </TabsContent>
        </Tabs>
      </Awaited>
      {can('inventory.update') && (
        <PageFoot className="mt-4 *:flex-1 sm:hidden">
          <InventoryActionButtons />
        </PageFoot>
      )}
    </>
  )
}

const InventoryActionButtons = () => (
  <>
    <QuickReceive />
    <Button asChild variant="outline">
      <Link href="/dashboard/inventory/adjustments">
        <SlidersHorizontal aria-hidden />
        Adjust stock
      </Link>
    </Button>
  </>
)
