import type { PlatformBranding } from '@/data/shell/branding'
import { type ExportPayload, letterhead, timestamped, titleCase } from '@/ui/export/payload'
import { formatDateTime } from '@/ui/format'
import { isFilled } from './column-kinds'
import { columnId, columnTitle, exportedValue } from './columns'
import type { TableState } from './table-state'

/** Lists lose their empty entries; what is absent becomes the empty text. */
const tidy = (value: unknown, keep: (entry: unknown) => unknown) =>
  Array.isArray(value) ? value.filter(keep) : (value ?? '')

const MOMENT = /^\d{4}-\d\d-\d\dT[\d:.]+(Z|[+-]\d\d:\d\d)$/

/** Servers tell a moment in Greenwich's time, by which a sale of the early morning was made the day before. */
const readable = (value: unknown) => (typeof value === 'string' && MOMENT.test(value) ? formatDateTime(value) : value)

/** What an export of the table holds: the selected rows, else all that the search and the dates leave, as given. */
export function exportPayload<Row>(
  { props, columns, selection, found }: TableState<Row>,
  branding?: PlatformBranding,
): ExportPayload | null {
  const { exportName = 'export', exportTitle, exportFields = [] } = props
  const named = columns.flatMap((column) => {
    const header = columnTitle(column)
    return header ? [{ header, key: columnId(column), column }] : []
  })
  const extra = exportFields.map((field, index) => ({ ...field, key: `__extra_${index}` }))
  const records = (selection.rows.length ? selection.rows : found).map(({ row }) => row)
  if (records.length === 0 || named.length + extra.length === 0) return null

  const toCells = (row: Row) => [
    ...named.map(({ key, column }) => [key, readable(tidy(exportedValue(column, row), isFilled))]),
    ...extra.map(({ key, value }) => [key, readable(tidy(value(row), Boolean))]),
  ]
  return {
    title: exportTitle ?? titleCase(exportName),
    columns: [
      ...named.map(({ header, key, column }) => ({ header, key, isAmount: column.isAmount })),
      ...extra.map(({ header, key }) => ({ header, key })),
    ],
    rows: records.map((row) => Object.fromEntries(toCells(row))),
    branding: letterhead(branding),
    filename: timestamped(exportName),
    raw: records,
  }
}
