import type { ReportDefinition } from '@/data/insights/reports'
import type { Amount } from '@/lib/money'
import { categoryLabel, formatCurrency } from '@/ui/format'
import { countText } from '@/ui/table/labels'

type SummaryEntry = ReportDefinition['summary'][number]

function write(value: unknown, type: string) {
  if (value === null || value === undefined) return undefined
  if (type === 'currency') return formatCurrency(value as Amount)
  if (type === 'percent') return `${value}%`
  return typeof value === 'number' ? countText(value) : String(value)
}

/** What a report adds up to, in the words and units of its definition. */
export const summaryFigures = (entries: SummaryEntry[], values: Record<string, unknown> = {}, isLoading = false) =>
  entries.map((entry) => {
    const { key, label, type } =
      typeof entry === 'string' ? { key: entry, label: categoryLabel(entry), type: 'number' } : entry
    return { key, label, value: write(values[key], type), isLoading }
  })
