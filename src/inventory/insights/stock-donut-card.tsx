import type { LucideIcon } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { Skeleton } from '@/ui/base/skeleton'
import { Chart } from '@/ui/figures/chart'
import { countText } from '@/ui/table/labels'
import { InsightCard } from './insight-card'

export interface Slice {
  name: string
  value: number
  /** A colour of the styles, such as "var(--success)". */
  color: string
}

interface StockDonutCardProps {
  title: string
  icon: LucideIcon
  slices: Slice[]
  read: ComponentProps<typeof InsightCard>['read']
  formatValue?: (value: number) => string
  center?: { value: ReactNode; label: string }
  emptyLabel: string
}

/** How something divides. What has no part in it is left out, and the others keep their colours. */
export function StockDonutCard({
  title,
  icon,
  slices,
  read,
  formatValue = countText,
  center,
  emptyLabel,
}: StockDonutCardProps) {
  const drawn = slices.filter(({ value }) => value > 0)
  return (
    <InsightCard
      title={title}
      icon={icon}
      read={read}
      empty={drawn.length === 0 && emptyLabel}
      skeleton={<Skeleton className="mx-auto my-5 size-40 rounded-full" />}
    >
      <Chart
        type="donut"
        data={{ labels: drawn.map(({ name }) => name), series: { value: drawn.map(({ value }) => value) } }}
        series={['value']}
        seriesLabels={{ value: title }}
        colors={drawn.map(({ color }) => color)}
        formatValue={formatValue}
        height={200}
        center={
          center && (
            <>
              <p className="text-center text-title-large font-semibold text-heading tabular-nums">{center.value}</p>
              <p className="text-center text-small text-muted-text">{center.label}</p>
            </>
          )
        }
      />
    </InsightCard>
  )
}
