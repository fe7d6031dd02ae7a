import { Clock, Package, ReceiptText, ShoppingBag, Tag, Wallet } from 'lucide-react'
import type { ReactNode } from 'react'
import { useCustomerInsights } from '@/data/customers/customers'
import { Awaited } from '@/ui/base/awaited'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { KpiStrip } from '@/ui/figures/kpi-strip'
import { formatCurrency, formatExactCurrency } from '@/ui/format'
import { DeliveryReliabilityCard, PaymentBehaviourCard, TopItemsCard, WhereTheyBuyCard } from './insight-cards'

const KPIS = [
  { key: 'lifetime', label: 'Lifetime value', icon: Wallet },
  { key: 'orders', label: 'Orders', icon: ShoppingBag },
  { key: 'average', label: 'Average order', icon: ReceiptText },
  { key: 'last', label: 'Last order', icon: Clock },
]

function lastOrderText(days: number | null) {
  if (days === null) return 'No orders yet'
  return days < 2 ? ['Today', 'Yesterday'][days] : `${days} days ago`
}

interface CustomerInsightsPanelProps {
  customerId: number
  /** What follows on the page. How far down depends on the insights, so it shows itself together with them. */
  children: ReactNode
}

/** What the customer's orders tell, as the server works it out. */
export function CustomerInsightsPanel({ customerId, children }: CustomerInsightsPanelProps) {
  const read = useCustomerInsights(customerId)
  return (
    <>
      <Insights read={read} />
      <Awaited read={read}>{children}</Awaited>
    </>
  )
}

function Insights({ read }: { read: ReturnType<typeof useCustomerInsights> }) {
  if (read.isPending) {
    return (
      <>
        <Skeleton className="h-35 rounded-card md:h-17.5" />
        <div className="grid gap-4 grid-cols-1 @3xl:grid-cols-3">
          {['delivery', 'payment', 'channels'].map((card) => (
            <Skeleton key={card} className="h-60 rounded-card" />
          ))}
        </div>
        <div className="grid gap-4 grid-cols-1 @2xl:grid-cols-2">
          <Skeleton className="h-60 rounded-card" />
          <Skeleton className="h-60 rounded-card" />
        </div>
      </>
    )
  }
  if (!read.data) {
    return <LoadFailed form="notice" what="The insights" read={read} />
  }
  const { value, delivery, payment, channels, top_products, top_categories } = read.data.data
  return (
    <>
      <KpiStrip
        className="mb-0"
        kpis={KPIS}
        values={{
          lifetime: formatExactCurrency(value.lifetime_value),
          orders: value.order_count,
          average: formatCurrency(value.average_order_value),
          last: lastOrderText(value.days_since_last_order),
        }}
      />
      <div className="grid gap-4 grid-cols-1 @3xl:grid-cols-3">
        <DeliveryReliabilityCard delivery={delivery} />
        <PaymentBehaviourCard payment={payment} />
        <WhereTheyBuyCard channels={channels} />
      </div>
      <div className="grid gap-4 grid-cols-1 @2xl:grid-cols-2">
        <TopItemsCard
          title="Most bought products"
          icon={Package}
          rows={top_products.map((row) => ({ key: row.product_id ?? row.name, ...row }))}
          emptyText="No purchases yet."
        />
        <TopItemsCard
          title="Top categories"
          icon={Tag}
          rows={top_categories.map((row) => ({ key: row.name, ...row }))}
          emptyText="No purchases yet."
        />
      </div>
    </>
  )
}
