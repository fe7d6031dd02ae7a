import { cn } from '@/ui/cn'
import { type Column, columnId, isReserved } from './columns'

const STICKS = 'sticky z-1 bg-(--row)'

/** What scrolls below a column that stays fades out at its edge. */
const FADES =
  'after:pointer-events-none after:absolute after:inset-y-0 after:w-2.5 after:from-(--row) after:to-transparent'

/** The first of them names the row. */
export const isOwnColumn = <Row>(column: Column<Row>) => !isReserved(columnId(column))

/** Where little room is left, the rows aren't numbered, so that one more column is seen. */
export const serialClass = '@max-[52rem]:hidden'

/**
 * The classes of a column's cells, its heading included. A table that is too wide scrolls between its first column and
 * the row's actions; those two stay. Where little room is left between them, only the actions do.
 */
export function cellClass<Row>(column: Column<Row>, columns: Column<Row>[]) {
  const isFirst = column === columns.find(isOwnColumn)
  return cn(
    isFirst ? 'min-w-[clamp(8rem,27cqw,10rem)]' : 'whitespace-nowrap',
    column.align === 'right' && 'text-end whitespace-nowrap tabular-nums',
    isFirst && [STICKS, FADES, '@max-[30rem]:relative left-0 after:left-full after:bg-linear-to-r'],
    columnId(column) === 'actions' && [
      STICKS,
      FADES,
      'right-0 w-px py-1 text-end after:right-full after:bg-linear-to-l',
    ],
    column.className,
  )
}
