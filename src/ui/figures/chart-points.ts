import type { ChartData } from '@/data/reports-figures'
import { toNumber } from '@/ui/format'

export type ChartType = 'donut' | 'bar' | 'line'

export interface ChartSource {
  type: ChartType
  data: ChartData
  /** The keys of the series to draw, in this order. A donut draws the first. */
  series: string[]
  /** Without a name here, a series is called after its key. */
  seriesLabels?: Record<string, string>
}

/** One position of the category axis, or one slice. */
export interface ChartPoint {
  label: string
  /** One for each drawn series. */
  values: number[]
}

export const chartColor = (position: number) => `var(--chart-${(position % 8) + 1})`

const nameOf = (key: string) => key.replaceAll('_', ' ').replace(/(^|\s)\S/g, (start) => start.toUpperCase())

/** What is drawn, and the names that the legend gives to its colours. */
export function readChart({ type, data, series, seriesLabels }: ChartSource) {
  const keys = type === 'donut' ? series.slice(0, 1) : series
  const points: ChartPoint[] = data.labels.map((label, index) => ({
    label: String(label),
    values: keys.map((key) => toNumber(data.series[key]?.[index])),
  }))
  const seriesNames = keys.map((key) => seriesLabels?.[key] ?? nameOf(key))
  return { points, seriesNames, names: type === 'donut' ? points.map(({ label }) => label) : seriesNames }
}

export const hasLegend = ({ type, series }: Pick<ChartSource, 'type' | 'series'>) =>
  type === 'donut' || series.length > 1
