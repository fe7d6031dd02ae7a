/*
 * Draws the rows of the current page in the wide table, with group headers above and opened
 * content below them. The outer component reads selection and open rows from the shared table
 * state and hands each row only its own share. A row answers a click with its key, the state
 * changes, and the new values come down again. Rows whose values stayed the same are skipped.
 */
import { ChevronDown, ChevronRight } from 'lucide-react'
import { Fragment, memo, type ReactNode } from 'react'
import { cn } from '@/ui/cn'
import { useFormatConfig } from '@/ui/format'
import { type Column, columnId, drawCell, rowName } from './columns'
import type { TableLabels } from './labels'
import { groupStarts } from './rows'
import { SelectBox } from './select-box'
import { TableCell, TableRow } from './table'
import type { TableState } from './table-state'
import { cellClass, serialClass } from './wide-cells'

interface WideRowsProps<Row> {
  table: TableState<Row>
  hasSerial: boolean
  /** The number of columns on screen. */
  width: number
}

export function WideRows<Row>({ table, hasSerial, width }: WideRowsProps<Row>) {
  const { props, labels, columns, pages, selection, expanded } = table
  const { groupBy, renderGroupHeader, renderSubRow, renderSubRows, getRowCanExpand } = props
  // Looked up by the key of the row that a header stands above. Without both `groupBy` and
  // `renderGroupHeader` there are no groups, and every lookup below gives undefined.
  const groups = groupBy && renderGroupHeader && groupStarts(pages.rows, groupBy, pages.all)
  // Follows the order of the cells in a row, so that the caller's own table rows can line up with
  // them. With selection, numbers and the columns `name` and `total` it is `__select`, `sl`,
  // `name`, `total`.
  const columnIds = [
    ...(selection.isEnabled ? ['__select'] : []),
    ...(hasSerial ? ['sl'] : []),
    ...columns.map(columnId),
  ]

  // Numbers run on across pages: with 20 rows before this page, the first row here is 21.
  return pages.rows.map(({ key, row }, index) => {
    const group = groups?.get(key)
    const isOpen = expanded.keys.has(key)
    return (
      <Fragment key={key}>
        {group && (
          <TableRow className="[--row:var(--muted)]">
            <TableCell colSpan={width}>{renderGroupHeader?.(group.key, group.rows)}</TableCell>
          </TableRow>
        )}
        <WideRow
          rowKey={key}
          row={row}
          columns={columns}
          labels={labels}
          serial={hasSerial ? pages.before + index + 1 : undefined}
          isSelected={selection.keys.has(key)}
          onSelect={selection.isEnabled ? selection.toggle : undefined}
          isOpen={isOpen}
          canOpen={getRowCanExpand?.(row)}
          onOpen={expanded.toggle}
        />
        {isOpen && renderSubRows?.(row, columnIds)}
        {isOpen && !renderSubRows && renderSubRow && (
          <TableRow className="[--row:var(--muted)]">
            <TableCell colSpan={width}>{renderSubRow(row)}</TableCell>
          </TableRow>
        )}
      </Fragment>
    )
  })
}

/**
 * Holds single values instead of the table state, which is a new object at every draw and would
 * make the shallow comparison of `memo` fail each time.
 */
interface WideRowProps<Row> {
  rowKey: string
  row: Row
  columns: Column<Row>[]
  labels: TableLabels
  /**
   * Without it the whole cell is left out, and with it the button that opens the row.
   */
  serial?: number
  isSelected: boolean
  /** Absent where rows can't be selected. */
  onSelect?: (key: string) => void
  isOpen: boolean
  /** Absent in lists without rows to open. */
  canOpen?: boolean
  /**
   * Takes the key, so that one function serves all rows. A closure made for each row would be new
   * at every draw and undo the `memo`.
   */
  onOpen: (key: string) => void
}

/** Rests while nothing of its own changes: ticking one row, or typing a search, draws no other row again. */
const WideRow = memo(function WideRow<Row>(props: WideRowProps<Row>) {
  // `canOpen` has three states: undefined gives a plain number cell, true adds the button, and
  // false leaves a gap as wide as the button, so that the numbers stay in line.
  const { rowKey, row, columns, labels, serial, isSelected, onSelect, canOpen, isOpen, onOpen } = props
  // `memo` only holds back draws that come from the parent; a change within this hook still draws
  // the row again.
  useFormatConfig()
  // Lets a column's own cell show and switch the open state, by the same key as the button beside
  // the number.
  const opener = { isOpen, toggle: () => onOpen(rowKey) }
  return (
    <TableRow data-state={isSelected ? 'selected' : undefined}>
      {onSelect && (
        <TableCell className="p-0 pt-[0.1875rem] pl-1">
          <SelectBox
            label={`${labels.selectRow} ${rowName(columns, row)}`}
            checked={isSelected}
            onToggle={() => onSelect(rowKey)}
          />
        </TableCell>
      )}
      {serial !== undefined && (
        <TableCell
          className={cn(
            'text-end whitespace-nowrap text-muted-text tabular-nums',
            canOpen === undefined ? serialClass : 'px-1',
          )}
        >
          {serial}
          {canOpen && <ExpandButton {...props} />}
          {canOpen === false && <span className="ml-1 inline-block w-7" />}
        </TableCell>
      )}
      {columns.map((column) => (
        <TableCell key={columnId(column)} className={cellClass(column, columns)}>
          {drawCell(column, row, opener)}
        </TableCell>
      ))}
    </TableRow>
  )
}) as <Row>(props: WideRowProps<Row>) => ReactNode

function ExpandButton<Row>({ rowKey, labels, isOpen, onOpen }: WideRowProps<Row>) {
  const Icon = isOpen ? ChevronDown : ChevronRight
  return (
    <button
      type="button"
      aria-label={isOpen ? labels.collapseRow : labels.expandRow}
      aria-expanded={isOpen}
      onClick={() => onOpen(rowKey)}
      className="relative -top-px -my-1.5 ml-1 inline-grid size-7 place-items-center rounded-small align-middle hover:bg-hover hover:text-heading"
    >
      <Icon aria-hidden className="size-4" />
    </button>
  )
}
