import type { ReactNode } from 'react'
import { toText } from '@/ui/export/payload'

interface ColumnOptions<Row> {
  /** Heading in exports and in the "Columns" menu; columns with a drawn heading are only offered there with it. */
  exportHeader?: string
  /** What exports hold instead of the column's own value. */
  exportValue?: (row: Row) => unknown
  /** Label on phone cards. */
  mobileLabel?: string
  hideInMobileCard?: boolean
}

/** Lets a cell open what lies below its row, where the list offers no control of its own for that. */
export interface RowOpener {
  isOpen: boolean
  toggle: () => void
}

interface ColumnLook<Row> {
  header?: string | (() => ReactNode)
  /** Draws the cell; without it the cell shows the column's value. */
  cell?: (row: Row, opener: RowOpener) => ReactNode
  enableSorting?: boolean
  enableHiding?: boolean
  /** "right" is for amounts and counts: equal figures that end on one line. */
  align?: 'right'
  /** Holds money: its decimal texts are numbers in spreadsheets, so that they can be summed. */
  isAmount?: boolean
  /**
   * Classes of the column's cells in the wide table. Names in the first column may break into lines and other cells
   * don't; long texts want a width, such as "min-w-60 whitespace-normal".
   */
  className?: string
  meta?: ColumnOptions<Row>
}

/**
 * A column reads a field of the row (`accessorKey`), or has an `id` of its own with a function for its value, or only
 * draws something. Sorting and the table's own search look at the columns that have a value.
 */
export type Column<Row> = ColumnLook<Row> &
  (
    | { accessorKey: keyof Row & string; id?: undefined; accessorFn?: undefined }
    | { id: string; accessorFn?: (row: Row) => unknown; accessorKey?: undefined }
  )

/** Columns that are neither exported nor hidden, and have a place of their own on phone cards. */
const RESERVED = ['__select', 'sl', 'actions', 'expand']

export const isReserved = (id: string) => RESERVED.includes(id)

export const columnId = <Row>(column: Column<Row>) => (column.accessorKey ?? column.id) as string

export const hasValue = <Row>(column: Column<Row>) =>
  column.accessorKey !== undefined || column.accessorFn !== undefined

export const columnValue = <Row>(column: Column<Row>, row: Row): unknown =>
  column.accessorFn ? column.accessorFn(row) : row[columnId(column) as keyof Row]

export const exportedValue = <Row>(column: Column<Row>, row: Row): unknown =>
  column.meta?.exportValue ? column.meta.exportValue(row) : columnValue(column, row)

/** What names a row for those who don't see it: the first two texts in it, since the first may be a day. */
export const rowName = <Row>(columns: Column<Row>[], row: Row) =>
  columns
    .map((column) => toText(exportedValue(column, row)))
    .filter(Boolean)
    .slice(0, 2)
    .join(' ')

export const headerText = <Row>({ header }: Column<Row>) =>
  typeof header === 'string' && header.trim() ? header : undefined

/** The column's name in exports and menus. A column without one takes no part in them. */
export const columnTitle = <Row>(column: Column<Row>) =>
  isReserved(columnId(column)) ? undefined : (column.meta?.exportHeader ?? headerText(column))

export const canSort = <Row>(column: Column<Row>) => column.enableSorting !== false && hasValue(column)

/** Without a renderer of its own, a cell shows the column's value. */
export const drawCell = <Row>(column: Column<Row>, row: Row, opener: RowOpener): ReactNode =>
  column.cell ? column.cell(row, opener) : toText(columnValue(column, row))

export const drawHeader = <Row>({ header }: Column<Row>): ReactNode =>
  typeof header === 'function' ? header() : header
