import { useQuery } from '@tanstack/react-query'
import type { ReactNode } from 'react'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import type { ChartDrawingProps } from './chart-drawing'
import { type ChartSource, hasLegend, readChart, shortenValue } from './chart-points'
import { ColorDot } from './color-dot'

interface ChartProps extends ChartSource {
  /** What the category axis holds. */
  x?: string
  /** Of the drawing, in pixels; the legend stands below it. */
  height?: number
  /** Of a donut's slices, in place of the palette in its order. */
  colors?: string[]
  /** How a donut's figures are written. */
  formatValue?: (value: number) => string
  /** Stands in the hole of a donut. */
  center?: ReactNode
}

/** Draws what the server sends. Without anything to draw, there is no chart. */
export function Chart({
  x,
  height = 280,
  colors,
  formatValue = (value) => shortenValue(value, 1),
  center,
  ...source
}: ChartProps) {
  if (!source.data.labels?.length || source.series.length === 0) return null
  const { points, names, seriesNames } = readChart(source)
  const title = seriesNames.join(', ') + (x ? ` by ${x}` : '')
  return (
    <figure className="min-w-0">
      <div className="relative">
        <Drawing {...{ points, names, title, height, colors }} type={source.type} />
        {center && <div className="pointer-events-none absolute inset-0 grid place-content-center">{center}</div>}
      </div>
      {hasLegend(source) && (
        <ul className="mt-3 flex flex-wrap justify-center gap-x-4 gap-y-1 text-table">
          {names.map((name, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: two slices may have the same name
            <li key={index} className="flex min-w-0 items-center gap-1.5">
              <ColorDot position={index} color={colors?.[index]} />
              <span className="truncate">{name}</span>
              {source.type === 'donut' && (
                <span className="font-semibold text-heading tabular-nums">{formatValue(points[index].values[0])}</span>
              )}
            </li>
          ))}
        </ul>
      )}
    </figure>
  )
}

/** The drawing brings a library of its own, which arrives with the first chart. */
function Drawing(props: ChartDrawingProps) {
  const code = useQuery({
    queryKey: ['chart-drawing'],
    queryFn: () => import('./chart-drawing'),
    staleTime: Number.POSITIVE_INFINITY,
  })
  if (code.data) return <code.data.ChartDrawing {...props} />
  return (
    <div className="grid" style={{ height: props.height }}>
      {code.isLoadingError ? (
        <LoadFailed form="notice" what="The chart" read={code} className="self-center" />
      ) : (
        <Skeleton />
      )}
    </div>
  )
}
