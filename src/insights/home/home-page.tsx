import { useHomeDashboard } from '@/data/insights/home'
import { useCan, useKnowsRights, useMe } from '@/lib/me'
import { useRouteParameter } from '@/lib/navigation'
import type { Right } from '@/lib/rights'
import { Alert } from '@/ui/base/alert'
import { LoadFailed } from '@/ui/base/load-failed'
import { Outdated } from '@/ui/base/outdated'
import { PageHeader } from '@/ui/base/page-header'
import { BestsellersCard } from './bestsellers-card'
import { GettingStartedChecklist } from './checklist/getting-started-checklist'
import { LowStockCard } from './low-stock-card'
import { OrderStatusCard } from './order-status-card'
import { PerformanceCard } from './performance/performance-card'
import { RecentOrdersCard } from './recent-orders-card'
import { StatTiles } from './stat-tiles'
import { StorefrontCard } from './storefront/storefront-card'
import { TopSourcesCard } from './top-sources-card'

export default function HomePage() {
  const home = useHomeDashboard()
  const store = useMe().data?.store
  // Whoever was removed from a store is led here (`forgetStore`).
  const wasRemoved = useRouteParameter('removed') !== ''
  const mayRead = useMayRead()
  const seesSales = mayRead('sales.view')
  const seesStock = mayRead('inventory.view')
  return (
    <>
      <PageHeader title="Dashboard" />
      <div className="@container grid grid-cols-1 gap-3 md:gap-4">
        {wasRemoved && store && (
          <Alert variant="warning">You no longer belong to the store that was open here. This is {store.name}.</Alert>
        )}
        <GettingStartedChecklist />
        <Outdated read={home} />
        {home.data === null ? (
          // Without the shop's figures, the drawing takes the room beside the narrow cards.
          <div className="flex flex-col gap-3 md:gap-4 @4xl:flex-row">
            <div className="flex min-w-0 flex-2 flex-col gap-3 empty:hidden md:gap-4">
              {seesSales && <PerformanceCard className="flex-1" />}
              {seesStock && <LowStockCard />}
            </div>
            <div className="flex min-w-0 flex-1 flex-col gap-3 md:gap-4">
              <StorefrontCard read={home} />
              {seesSales && <OrderStatusCard />}
            </div>
          </div>
        ) : (
          <>
            {home.isLoadingError ? (
              <LoadFailed form="notice" what="These figures" read={home} />
            ) : (
              <StatTiles home={home.data} seesProfit={mayRead('accounting.view')} />
            )}
            <div className="grid gap-3 *:min-w-0 md:gap-4 @4xl:grid-cols-3">
              <RecentOrdersCard read={home} className="@4xl:col-span-2" />
              <StorefrontCard read={home} />
              {seesSales && (
                <>
                  <PerformanceCard className="@4xl:col-span-2" />
                  <OrderStatusCard />
                </>
              )}
            </div>
            <div className="grid gap-3 *:min-w-0 md:gap-4 @4xl:auto-cols-fr @4xl:grid-flow-col">
              <TopSourcesCard read={home} />
              <BestsellersCard read={home} />
              {seesStock && <LowStockCard />}
            </div>
          </>
        )}
      </div>
    </>
  )
}

/** Until the user's rights are known everything is asked for, so that a slow line waits once, not twice. */
function useMayRead() {
  const can = useCan()
  const isKnown = useKnowsRights()
  return (right: Right) => !isKnown || can(right)
}
