/*
 * Draws the heading row of the wide table: a check box for the whole page, a heading for the row
 * numbers, then one for each column on screen. The order of these cells, and the conditions for
 * the first two, must stay the same as in the body rows, or headings stand above the wrong cells.
 * Where the table sorts by itself, a click on a sortable heading changes the sort in the shared
 * table state, from which the arrow is then drawn.
 */
import { ChevronDown, ChevronUp } from 'lucide-react'
import { cn } from '@/ui/cn'
import { type Column, canSort, columnId, drawHeader } from './columns'
import { SelectBox } from './select-box'
import { TableHead, TableHeader, TableRow } from './table'
import type { TableState } from './table-state'
import { cellClass, serialClass } from './wide-cells'

export function WideHead<Row>({ table, hasSerial }: { table: TableState<Row>; hasSerial: boolean }) {
  const { props, labels, columns, selection, pages } = table
  return (
    <TableHeader>
      <TableRow>
        {selection.isEnabled && (
          <TableHead className="w-9 p-0 pl-1">
            <SelectBox
              label={labels.selectPage}
              checked={selection.ofPage(pages.rows)}
              disabled={pages.rows.length === 0}
              onToggle={() => selection.togglePage(pages.rows)}
            />
          </TableHead>
        )}
        {hasSerial && (
          // Above the numbers, not above the arrows behind them.
          <TableHead className={cn('w-px text-end', props.getRowCanExpand ? 'pr-9' : serialClass)}>
            {labels.serial}
          </TableHead>
        )}
        {columns.map((column) => (
          <ColumnHead key={columnId(column)} table={table} column={column} />
        ))}
      </TableRow>
    </TableHeader>
  )
}

function ColumnHead<Row>({ table, column }: { table: TableState<Row>; column: Column<Row> }) {
  const { ownSort, sortBy, isServer, columns } = table
  const id = columnId(column)
  // Body cells get their classes from the same call with the same columns, so a heading stays in
  // place exactly where its cells do.
  const className = cellClass(column, columns)
  if (id === 'actions') {
    return (
      <TableHead className={className}>
        <span className="sr-only">{drawHeader(column) ?? 'Actions'}</span>
      </TableHead>
    )
  }
  // With paging by the server the table's own sort never reaches the rows, so no heading offers
  // it.
  if (isServer || !canSort(column)) return <TableHead className={className}>{drawHeader(column)}</TableHead>

  const [ascending, descending] = [`${id}:asc`, `${id}:desc`]
  // Three clicks go round: for a column `name`, `name:asc`, then `name:desc`, then null for no
  // sort. From another column's sort, such as `date:desc`, the first click gives `name:asc`.
  const next = ownSort === ascending ? descending : ownSort === descending ? null : ascending
  return (
    <TableHead
      className={className}
      aria-sort={ownSort === ascending ? 'ascending' : ownSort === descending ? 'descending' : 'none'}
    >
      <button
        type="button"
        onClick={() => sortBy(next)}
        className={cn(
          'inline-flex h-8 items-center gap-1 hover:text-heading',
          ownSort?.startsWith(`${id}:`) && 'text-heading',
        )}
      >
        {drawHeader(column)}
        {ownSort === ascending && <ChevronUp aria-hidden className="size-3.5" />}
        {ownSort === descending && <ChevronDown aria-hidden className="size-3.5" />}
      </button>
    </TableHead>
  )
}
