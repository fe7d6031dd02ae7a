import { ChevronDown, ChevronUp } from 'lucide-react'
import { isValidElement, memo, type ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { titleCase } from '@/ui/export/payload'
import { useFormatConfig } from '@/ui/format'
import { Absent } from './column-kinds'
import { type Column, columnId, drawCell, headerText, isReserved, rowName } from './columns'
import type { TableLabels } from './labels'
import { bareIcons } from './row-actions'
import { SelectBox } from './select-box'

/** So many fields show at once; the others wait behind "Show details". */
const SHORT = 2

interface RowCardProps<Row> {
  rowKey: string
  row: Row
  columns: Column<Row>[]
  labels: TableLabels
  headerMode: string
  isSelected: boolean
  /** Absent where rows can't be selected. */
  onSelect?: (key: string) => void
  isDetailed: boolean
  onDetail: (key: string) => void
  isOpen: boolean
  /** Whether the card offers to open its row. */
  canOpen: boolean
  onOpen: (key: string) => void
}

const fieldLabel = <Row,>(column: Column<Row>) =>
  column.meta?.mobileLabel ?? column.meta?.exportHeader ?? headerText(column) ?? titleCase(columnId(column))

/** Cells that would only say so are no field of a card. */
const isAbsent = (cell: ReactNode) =>
  cell == null || cell === '' || cell === '—' || (isValidElement(cell) && cell.type === Absent)

/** A row on a phone: its first column is the head, the next ones are labelled fields. */
export const RowCard = memo(function RowCard<Row>(props: RowCardProps<Row>) {
  const { rowKey, row, columns, headerMode, isSelected, isDetailed, isOpen, onOpen } = props
  useFormatConfig()
  const opener = { isOpen, toggle: () => onOpen(rowKey) }
  const [head, ...others] = columns.filter((column) => !isReserved(columnId(column)) && !column.meta?.hideInMobileCard)
  const fields = others
    .map((column) => ({ column, cell: drawCell(column, row, opener) }))
    .filter(({ cell }) => !isAbsent(cell))
  const shown = isDetailed ? fields : fields.slice(0, SHORT)
  return (
    <article
      data-state={isSelected ? 'selected' : undefined}
      className="@container rounded-card border bg-card px-3 pt-3 wrap-break-word data-[state=selected]:border-primary/35 data-[state=selected]:bg-selected"
    >
      {head && (
        <div data-header-mode={headerMode} className="pb-3 font-medium text-heading">
          {drawCell(head, row, opener)}
        </div>
      )}
      {shown.length > 0 && (
        <dl className="grid grid-cols-[minmax(6.5rem,auto)_minmax(0,1fr)] gap-x-2 gap-y-1.5 border-t py-2.5 text-table @max-3xs:grid-cols-1">
          {shown.map(({ column, cell }) => (
            <div key={columnId(column)} className="contents">
              <dt className="text-muted-text @max-3xs:-mb-1.5 has-[+dd_[class*=control-small]]:self-center">
                {fieldLabel(column)}
              </dt>
              <dd className="min-w-0">{cell}</dd>
            </div>
          ))}
        </dl>
      )}
      <CardFoot {...props} hasMore={fields.length > SHORT} />
    </article>
  )
}) as <Row>(props: RowCardProps<Row>) => ReactNode

function CardFoot<Row>({ hasMore, ...props }: RowCardProps<Row> & { hasMore: boolean }) {
  const { rowKey, row, columns, labels, isSelected, onSelect, isDetailed, onDetail, isOpen, canOpen, onOpen } = props
  const actions = columns.find((column) => columnId(column) === 'actions')
  if (!hasMore && !onSelect && !actions && !canOpen) return null
  return (
    <div className="-mr-2.5 -ml-3 flex min-h-control flex-wrap items-center pb-1 has-[>:only-child:empty]:hidden">
      {onSelect && (
        <SelectBox
          label={`${labels.selectRow} ${rowName(columns, row)}`}
          checked={isSelected}
          onToggle={() => onSelect(rowKey)}
        />
      )}
      {hasMore && (
        <Button
          variant="ghost"
          size="sm"
          aria-expanded={isDetailed}
          onClick={() => onDetail(rowKey)}
          className={cn('px-2', !onSelect && 'ml-1')}
        >
          {isDetailed ? labels.hideDetails : labels.showDetails}
          <Turn isOpen={isDetailed} />
        </Button>
      )}
      {/* The card is the box, so icons have none and hang out by their padding. Buttons with words keep theirs. */}
      <div
        className={cn(
          'ml-auto flex items-center [&_.bg-card:last-child:not(.size-control-small)]:mr-2.5 [&_a]:min-h-10 [&_a]:min-w-10 [&_button]:min-h-10 [&_button]:min-w-10',
          bareIcons,
        )}
      >
        {actions && drawCell(actions, row, { isOpen, toggle: () => onOpen(rowKey) })}
        {canOpen && (
          <Button
            variant="ghost"
            size="icon"
            aria-label={isOpen ? labels.collapseRow : labels.expandRow}
            aria-expanded={isOpen}
            onClick={() => onOpen(rowKey)}
          >
            <Turn isOpen={isOpen} />
          </Button>
        )}
      </div>
    </div>
  )
}

const Turn = ({ isOpen }: { isOpen: boolean }) => (isOpen ? <ChevronUp aria-hidden /> : <ChevronDown aria-hidden />)
