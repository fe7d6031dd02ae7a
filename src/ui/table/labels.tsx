import type { ReactNode } from 'react'
import { formatDigits } from '@/ui/format'

/** Figures that count rows: "1,284". */
export const countText = (count: number) => formatDigits(count, 0, 0)

/** Every text of the table. A list may replace any of them. */
export const LABELS = {
  searchPlaceholder: 'Search…',
  serial: 'SL',
  selectPage: 'Select page',
  selectRow: 'Select row',
  selected: (count: number) => `${countText(count)} selected`,
  export: 'Export',
  exportPage: 'Export page',
  excel: 'Excel (.xlsx)',
  csv: 'CSV (.csv)',
  pdf: 'PDF (.pdf)',
  json: 'JSON (.json)',
  markdown: 'Markdown (.md)',
  copyMarkdown: 'Copy as Markdown',
  copied: 'Copied to clipboard',
  activate: 'Activate',
  deactivate: 'Deactivate',
  delete: 'Delete',
  sort: 'Sort',
  sortBy: 'Sort by',
  ascending: 'ascending',
  descending: 'descending',
  clearSort: 'Clear sort',
  filter: 'Filter',
  filters: 'Filters',
  refineList: 'Refine this list.',
  createdAt: 'Created at',
  updatedAt: 'Updated at',
  anyTime: 'Any time',
  clearDates: 'Clear dates',
  done: 'Done',
  columns: 'Columns',
  columnVisibility: 'Column visibility',
  moreColumns: 'More columns',
  results: (count: number): ReactNode => (
    <>
      <b>{countText(count)}</b> {count === 1 ? 'result' : 'results'}
    </>
  ),
  noResults: 'No results.',
  /** The server pages the list, and the table searches what it holds. */
  onlyThisPage: (pages: number) => `Only this page of ${countText(pages)} was searched.`,
  showing: (from: ReactNode, to: ReactNode, total: ReactNode): ReactNode => (
    <>
      Showing {from}–{to} of {total}
    </>
  ),
  /** After a failed read, when there is nothing to count. */
  showingNothing: 'Showing —',
  rows: 'Rows',
  pagination: 'Pagination',
  firstPage: 'First page',
  previousPage: 'Previous page',
  nextPage: 'Next page',
  lastPage: 'Last page',
  page: (number: number) => `Page ${number}`,
  deleteTitle: (count: number) => `Delete ${countText(count)} item(s)?`,
  deleteDescription: 'This action cannot be undone.',
  cancel: 'Cancel',
  expandRow: 'Expand row',
  collapseRow: 'Collapse row',
  showDetails: 'Show details',
  hideDetails: 'Hide details',
  exportFailed: 'Could not export this table.',
  actionFailed: 'The bulk action could not be completed.',
}

export type TableLabels = typeof LABELS
