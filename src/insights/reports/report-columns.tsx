import type { ReportColumn, ReportRow } from '@/data/insights/reports'
import type { Amount } from '@/lib/money'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { type DateValue, formatCurrency, formatDate, formatExactCurrency } from '@/ui/format'
import { Absent, isFilled } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

const text = (value: unknown) => (isFilled(value) ? String(value) : '')

/** What a row is about, with its picture and number. */
function ReportEntityCell({ row, column }: { row: ReportRow; column: string }) {
  return (
    <span className="flex items-center gap-3">
      {row.image ? (
        <img src={text(row.image)} alt="" loading="lazy" className="size-9 shrink-0 rounded-small object-cover" />
      ) : (
        <span className="size-9 shrink-0 rounded-small bg-secondary" />
      )}
      <span className="grid min-w-0">
        <span className="font-medium text-heading">{text(row[column]) || `#${row.id}`}</span>
        {isFilled(row.sku) && <span className="text-small font-normal text-muted-text">{text(row.sku)}</span>}
      </span>
    </span>
  )
}

type Look = Pick<Column<ReportRow>, 'cell' | 'align' | 'isAmount' | 'className' | 'meta'>

/** How a report shows one kind of value. */
function lookOf({ key, type, map, suffix }: ReportColumn): Look {
  switch (type) {
    case 'entity':
      // It takes the room that the figures leave.
      return { cell: (row) => <ReportEntityCell row={row} column={key} />, className: 'w-full' }
    case 'badge':
      return {
        cell: (row) => {
          const { label, variant } = map?.[text(row[key])] ?? { label: text(row[key]), variant: 'outline' }
          return <Badge variant={variant as BadgeVariant}>{label}</Badge>
        },
      }
    case 'currency':
      return {
        cell: (row) =>
          // An amount that was left out is not zero: the user may not know it.
          isFilled(row[key]) ? (
            <span title={formatExactCurrency(row[key] as Amount)}>{formatCurrency(row[key] as Amount)}</span>
          ) : (
            <Absent />
          ),
        align: 'right',
        isAmount: true,
      }
    case 'percent':
      return { cell: (row) => `${text(row[key]) || 0}%`, align: 'right' }
    case 'date':
      return {
        cell: (row) => formatDate(row[key] as DateValue),
        meta: { exportValue: (row) => (isFilled(row[key]) ? formatDate(row[key] as DateValue) : '') },
      }
    case 'number':
      return {
        cell: (row) => (
          <>
            {text(row[key]) || 0}
            {suffix && <span className="text-muted-text md:hidden"> {suffix}</span>}
          </>
        ),
        align: 'right',
      }
    default:
      return { cell: (row) => text(row[key]) || <Absent /> }
  }
}

/** The table's columns, as the platform describes them. A state is found and exported by the words that it shows. */
export const reportColumns = (columns: ReportColumn[]): Column<ReportRow>[] =>
  columns.map((column) => ({
    id: column.key,
    accessorFn: (row) => column.map?.[text(row[column.key])]?.label ?? row[column.key],
    header: column.label,
    ...lookOf(column),
  }))
