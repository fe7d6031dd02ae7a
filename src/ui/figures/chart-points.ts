import type { ChartData } from '@/data/insights/reports-figures'
import { toNumber } from '@/lib/money'
import { formatDate, getLocale } from '@/ui/format'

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

/** Days and months lose what the whole axis has in common. */
function categoryOf(label: string) {
  if (/^\d{4}-\d{2}-\d{2}$/.test(label)) return formatDate(label, { day: 'numeric', month: 'short' })
  if (/^\d{4}-\d{2}$/.test(label)) return formatDate(`${label}-01`, { month: 'short', year: 'numeric' })
  return label
}

/** A value as the axis has room for it: "25k". */
export function shortenValue(value: number, digits = 2) {
  const [size, unit] = Math.abs(value) >= 1_000_000 ? [1_000_000, 'M'] : Math.abs(value) >= 1000 ? [1000, 'k'] : [1, '']
  return (value / size).toLocaleString(getLocale(), { maximumFractionDigits: digits }) + unit
}

/** So many bars have room for their names and figures; of more, and of lines, only the highest point tells its own. */
export const MARKED_BARS = 12

/** The figure written at each point of a series; empty where there is none. */
export function marksOf(type: ChartType, points: ChartPoint[], position: number) {
  const values = points.map((point) => point.values[position])
  const highest = values.indexOf(Math.max(...values))
  const marksAll = type === 'bar' && values.length <= MARKED_BARS
  return values.map((value, index) => (value && (marksAll || index === highest) ? shortenValue(value, 1) : ''))
}

/** What is drawn, and the names that the legend gives to its colours. */
export function readChart({ type, data, series, seriesLabels }: ChartSource) {
  const keys = type === 'donut' ? series.slice(0, 1) : series
  const points: ChartPoint[] = data.labels.map((label, index) => ({
    label: categoryOf(String(label)),
    values: keys.map((key) => toNumber(data.series[key]?.[index])),
  }))
  const seriesNames = keys.map((key) => seriesLabels?.[key] ?? nameOf(key))
  return { points, seriesNames, names: type === 'donut' ? points.map(({ label }) => label) : seriesNames }
}

export const hasLegend = ({ type, series }: Pick<ChartSource, 'type' | 'series'>) =>
  type === 'donut' || series.length > 1
