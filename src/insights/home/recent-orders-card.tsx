/*
 * Lists the orders that came with the home read, in the order they came, each row being one link
 * to its detail page. From the sm width on, the list owns five columns and the rows borrow them
 * through subgrid, so that numbers, names and totals line up; without subgrid, the links have
 * fixed widths to fall back on. The total is pinned to the fifth column, because the date
 * disappears in a narrow card and the total would otherwise move into its place.
 */
import { ShoppingBag } from 'lucide-react'
import type { RecentOrder } from '@/data/insights/home'
import { Link } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { formatCurrency, formatDate } from '@/ui/format'
import { HomeCard } from './home-card'
import type { HomeRead } from './home-read'
import { lookOf } from './order-status-look'
import { RowBones } from './row-bones'

/**
 * It fetches nothing itself: the read belongs to the caller and goes on to HomeCard, with five
 * bones as the skeleton.
 */
export function RecentOrdersCard({ read, className }: { read: HomeRead; className?: string }) {
  // Without data the list is empty rather than undefined, so the card can be built before the read
  // is done.
  const orders = read.data?.recent_orders ?? []
  return (
    <HomeCard
      title="Recent Orders"
      href="/dashboard/orders"
      read={read}
      skeleton={<RowBones count={5} />}
      empty={orders.length === 0 && { icon: ShoppingBag, text: 'No orders yet' }}
      className={className}
    >
      <ul className="grid flex-1 divide-y border-t sm:grid-cols-[auto_minmax(0,1fr)_auto_auto_auto]">
        {orders.map((order) => (
          <li key={order.id} className="col-span-full grid sm:grid-cols-subgrid last:[&>a]:rounded-b-card">
            <OrderRow order={order} />
          </li>
        ))}
      </ul>
    </HomeCard>
  )
}

/** On phones two lines: number and total, customer and status. */
const OrderRow = ({ order: { id, order_number, customer, status, created_at, total } }: { order: RecentOrder }) => (
  <Link
    href={`/dashboard/orders/detail?id=${id}`}
    className={cn(
      'col-span-full grid min-h-14 grid-cols-[minmax(0,1fr)_auto] items-center gap-x-3 gap-y-0.5 px-4 py-2 text-table',
      'outline-offset-[-3px] transition-colors duration-(--time-press) hover:bg-muted',
      'sm:min-h-11 sm:grid-cols-[6rem_minmax(0,1fr)_6rem_auto_6rem] sm:gap-x-5 sm:py-0',
      'sm:supports-[grid-template-columns:subgrid]:grid-cols-subgrid',
    )}
  >
    <span className="font-semibold text-primary">{order_number}</span>
    <span className="truncate max-sm:order-1 sm:text-heading">{customer?.name ?? 'Walk-in'}</span>
    <span className="flex max-sm:order-2 max-sm:justify-end">
      <Badge className={cn('capitalize', lookOf(status).chip)}>{status}</Badge>
    </span>
    <span className="text-small text-muted-text tabular-nums @max-xl:hidden">{formatDate(created_at)}</span>
    <b className="text-right sm:col-start-5 font-semibold text-heading tabular-nums">{formatCurrency(total)}</b>
  </Link>
)
