/*
 * Shows how well couriers did in a range of days, as a table with one row per courier. On a narrow
 * screen the name cell draws a whole summary through CardHead, which repeats the figures of the
 * columns marked `onlyWide`. Both layouts take their badge from Success and their time from
 * `averageTime`, so the two can't drift apart. The component fetches nothing: its parent hands it
 * the scores, or undefined while there are none to show.
 */
import { Truck } from 'lucide-react'
import type { CourierScore } from '@/data/orders/order-dashboard'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { useIsMobile } from '@/ui/media-query'
import { onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { ListHeading } from '@/ui/table/list-heading'
import { RowHead } from '@/ui/table/row-head'
import { averageTime, successTone } from './figures'

/**
 * A courier without assignments gets a dash, since a rate of 0 would earn a red badge for work
 * never given. The tone comes from the exact rate: 89.6 reads 90% but is still a warning.
 */
const Success = ({ score: { assigned, delivered_rate } }: { score: CourierScore }) =>
  assigned === 0 ? (
    <span className="text-muted-text">—</span>
  ) : (
    <Badge variant={successTone(delivered_rate)}>{Math.round(delivered_rate)}%</Badge>
  )

const CardHead = ({ score }: { score: CourierScore }) => (
  <RowHead title={score.name} mark={<Success score={score} />}>
    {score.delivered}/{score.assigned} delivered · {averageTime(score.avg_delivery_hours)} average
  </RowHead>
)

/**
 * A function and not a constant, because the name cell depends on the width of the screen. A new
 * figure that should also show on phones has to be added to CardHead too.
 */
const columns = (isNarrow: boolean): Column<CourierScore>[] => [
  {
    accessorKey: 'name',
    header: 'Courier',
    cell: (score) => (isNarrow ? <CardHead score={score} /> : score.name),
    className: 'w-full max-w-0 truncate font-medium text-heading',
  },
  { accessorKey: 'assigned', header: 'Assigned', align: 'right', ...onlyWide },
  { accessorKey: 'delivered', header: 'Delivered', align: 'right', ...onlyWide },
  { accessorKey: 'delivered_rate', header: 'Success', cell: (score) => <Success score={score} />, ...onlyWide },
  {
    accessorKey: 'avg_delivery_hours',
    header: 'Avg time',
    align: 'right',
    cell: (score) => averageTime(score.avg_delivery_hours),
    ...onlyWide,
  },
]

export function CourierScorecard({ scores }: { scores: CourierScore[] | undefined }) {
  // Undefined scores count as loading, while an empty list is an answer and leads to the empty
  // state.
  return (
    <DataTable
      heading={
        <ListHeading
          title="Courier scorecard"
          description="Who delivered what you gave them in the selected range — busiest first. Cancelled deliveries count against the courier."
          link={{ label: 'Couriers', href: '/dashboard/couriers' }}
        />
      }
      columns={columns(useIsMobile())}
      data={scores}
      isLoading={!scores}
      getRowId={(score) => score.courier_id}
      selectable={false}
      mobileHeaderMode="custom"
      searchPlaceholder="Search couriers…"
      exportName="courier-scorecard"
      exportTitle="Courier scorecard"
      emptyState={
        <EmptyState
          icon={Truck}
          title="No courier data"
          description="No order in this range was assigned to a courier."
          className="border-none"
        />
      }
    />
  )
}
