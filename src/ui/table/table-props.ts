import type { ReactNode } from 'react'
import type { PartRead } from '@/ui/base/part-read'
import type { Column } from './columns'
import type { TableLabels } from './labels'
import type { ManualPagination } from './pagination'
import type { RowId } from './rows'

/** The ids of a list whose records say what theirs are. */
export type IdOf<Row> = Row extends { id: infer Id extends RowId } ? Id : RowId

/** Runs work on the selection: true when it succeeded. An action that answers false did nothing. */
export type RunBulkAction = (action: () => unknown) => Promise<boolean>

/** What the bulk bar hands to each of its actions. */
export interface BulkActionProps<Id> {
  ids: Id[]
  /** Some bulk action is running. */
  busy: boolean
  run: RunBulkAction
}

export interface DataTableProps<Row> {
  columns: Column<Row>[]
  /** Every row or, with `manualPagination`, the rows of one page. */
  data: Row[] | undefined
  /** By default what `read` says. */
  isLoading?: boolean
  /** The read behind the rows. When it fails and there is nothing to show, the table says so and offers to try again. */
  read?: PartRead
  /** What the list holds, as in "Orders could not be loaded". */
  what?: string

  /** What the list is about, where it is one of several things on its page. */
  heading?: ReactNode

  searchable?: boolean
  searchPlaceholder?: string
  /** With `onSearchChange` the caller searches, and the table filters nothing itself. */
  searchValue?: string
  onSearchChange?: (text: string) => void
  /** What `data` was searched for, if it follows the typed text with a delay. */
  searchedFor?: string
  /** More controls, at the end of the toolbar. */
  toolbar?: ReactNode
  filterPanel?: ReactNode
  filterActive?: boolean
  /** Shown when the list is truly empty, as opposed to searched or filtered down to nothing. */
  emptyState?: ReactNode
  labels?: Partial<TableLabels>

  /** Paging by the server; without it the table searches, sorts and pages all rows itself. */
  manualPagination?: ManualPagination
  /** The caller's sort. A key is "{column}:asc" or "{column}:desc". */
  sort?: { value: string | null; onChange: (key: string | null) => void }
  sortOptions?: { key: string; label: string }[]

  selectable?: boolean
  getRowId?: (row: Row, index: number) => RowId
  /** `attempt` tells one question about a selection from the next. */
  onBulkDelete?: (ids: IdOf<Row>[], attempt: number) => unknown
  /** What else a deletion of the selected rows would do. The question says it first. */
  deleteWarning?: (rows: Row[]) => string | undefined
  onBulkStatus?: (ids: IdOf<Row>[], active: boolean) => unknown
  bulkActions?: (bulk: BulkActionProps<IdOf<Row>>) => ReactNode

  /** Begins the names of exported files. */
  exportName?: string
  exportTitle?: string
  /** Columns that only exports have. */
  exportFields?: { header: string; value: (row: Row) => unknown }[]

  getRowCanExpand?: (row: Row) => boolean
  /** Fills one wide cell below an open row. */
  renderSubRow?: (row: Row) => ReactNode
  /** Table rows below an open row, given the ids of the columns on screen. It wins over `renderSubRow`. */
  renderSubRows?: (row: Row, columns: string[]) => ReactNode
  /** What an open row shows on phones. */
  renderMobileSubRow?: (row: Row) => ReactNode

  /** Rows that follow each other with equal keys share a header. */
  groupBy?: (row: Row) => string
  renderGroupHeader?: (key: string, rows: Row[]) => ReactNode

  /** What a swipe to the left reveals on a phone card. */
  renderRowSwipeActions?: (row: Row) => ReactNode
  /** Marks the head of each phone card, for styles. */
  mobileHeaderMode?: string
}
