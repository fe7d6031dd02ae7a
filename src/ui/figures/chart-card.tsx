import { ChartColumn } from 'lucide-react'
import type { ChartData } from '@/data/insights/reports-figures'
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import type { PartRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { Chart } from './chart'
import { type ChartSource, hasLegend } from './chart-points'

export interface ChartCardProps extends Omit<ChartSource, 'data'> {
  title: string
  description?: string
  chart: ChartData | undefined
  read?: PartRead
  isLoading?: boolean
  /** Of the drawing, in pixels. */
  height?: number
  className?: string
  emptyText?: string
}

/** What is drawn, whatever its figures are. */
export type ChartSpec = Omit<ChartCardProps, 'chart' | 'read' | 'isLoading'>

export const ChartCard = ({
  title,
  description,
  chart,
  read,
  isLoading = read?.isPending,
  height = 260,
  className,
  emptyText = 'Nothing recorded in this range',
  ...drawn
}: ChartCardProps) => (
  // Head and drawing are rows of the grid around the cards, so that neighbours start on one line.
  <Card className={cn('row-span-2 grid grid-rows-subgrid gap-0', className)}>
    <CardHeader className="items-start pt-3.5">
      <div className="min-w-0">
        <CardTitle>{title}</CardTitle>
        {description && <CardDescription>{description}</CardDescription>}
      </div>
    </CardHeader>
    <CardContent>
      {isLoading ? (
        <>
          <Skeleton style={{ height }} />
          {hasLegend(drawn) && <Skeleton className="mx-auto mt-3 h-4.5 w-40" />}
        </>
      ) : chart?.labels?.length ? (
        <Chart {...drawn} data={chart} x="Period" height={height} />
      ) : read?.isLoadingError ? (
        <div className="grid items-center" style={{ height }}>
          <LoadFailed form="notice" what="This chart" read={read} />
        </div>
      ) : (
        <div
          style={{ height }}
          className="flex flex-col items-center justify-center gap-2 rounded-control border border-dashed border-border-strong px-4 text-center text-table text-muted-text"
        >
          <ChartColumn aria-hidden className="size-6" />
          {emptyText}
        </div>
      )}
    </CardContent>
  </Card>
)
