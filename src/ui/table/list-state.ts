import { useState } from 'react'
import type { Paged } from '@/data/query'
import { useDebouncedValue } from '@/ui/debounced-value'
import { useTablePagination } from './pagination'
import type { DataTableProps } from './table-props'

type ListRead<Row> = { data: Paged<Row> | undefined } & NonNullable<DataTableProps<Row>['read']>

/** Where the user is in a list that the server searches and pages. Nothing of it is remembered after leaving. */
export function useListState() {
  const [search, setSearch] = useState('')
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  const settled = useDebouncedValue(search)
  const [searched, setSearched] = useState(settled)
  // Together with the search, so that the server isn't asked for a first page that nobody wants.
  if (searched !== settled) {
    setSearched(settled)
    setPage(0)
  }
  return {
    /** What the server is asked for, once the user has stopped typing. */
    asked: { search: settled, page: apiPage, per_page: pageSize },
    /** A changed filter begins again at the first page. */
    toFirstPage: () => setPage(0),
    /** What `DataTable` takes, from the list's read. */
    table: <Row>(read: ListRead<Row>) => ({
      data: read.data?.data,
      read,
      searchValue: search,
      searchedFor: settled,
      onSearchChange: setSearch,
      manualPagination: manual(read.data?.meta),
    }),
  }
}
