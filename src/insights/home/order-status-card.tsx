import { ChartPie } from 'lucide-react'
import { useOrderStatusDistribution } from '@/data/insights/reports'
import { Skeleton } from '@/ui/base/skeleton'
import { ColorDot } from '@/ui/figures/color-dot'
import { countText } from '@/ui/table/labels'
import { HomeCard } from './home-card'
import { lookOf } from './order-status-look'
import { StatusDonut } from './status-donut'

export function OrderStatusCard() {
  const read = useOrderStatusDistribution()
  const segments = (read.data ?? []).map(({ status, orders }) => ({
    label: status,
    value: orders,
    color: lookOf(status).color,
  }))
  return (
    <HomeCard
      title="Order Status Distribution"
      read={read}
      skeleton={<Skeleton className="m-auto my-8 size-36 rounded-full" />}
      empty={segments.length === 0 && { icon: ChartPie, text: 'No records found' }}
    >
      <div className="grid flex-1 content-evenly justify-items-center gap-4 px-4 pb-4">
        <StatusDonut segments={segments} />
        <ul className="grid w-full grid-cols-2 gap-x-5 gap-y-1.5 text-table">
          {segments.map(({ label, value, color }, index) => (
            <li key={label} className="flex min-w-0 items-center gap-1.5">
              <ColorDot position={index} color={color} />
              <span className="truncate capitalize">{label}</span>
              <b className="ml-auto font-semibold text-heading tabular-nums">{countText(value)}</b>
            </li>
          ))}
        </ul>
      </div>
    </HomeCard>
  )
}
