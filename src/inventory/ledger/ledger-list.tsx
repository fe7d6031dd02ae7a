import { type ComponentProps, useState } from 'react'
import type { Paged } from '@/data/query'
import { useTablePagination } from '@/ui/table/pagination'
import type { DataTableProps } from '@/ui/table/table-props'
import { InventoryFilterBar } from './inventory-filter-bar'
import { hasInventoryFilter, type InventoryFilters } from './inventory-filters'

type LedgerRead<Row> = { data: Paged<Row> | undefined } & NonNullable<DataTableProps<Row>['read']>

/** Where the user is in a list of the stock ledger, and to what it is narrowed. Nothing of it outlives the page. */
export function useLedgerList(show: ComponentProps<typeof InventoryFilterBar>['show']) {
  const [filters, setFilters] = useState<InventoryFilters>({})
  const { apiPage, pageSize, setPage, manual } = useTablePagination()
  const change = (next: InventoryFilters) => {
    setFilters(next)
    setPage(0)
  }
  return {
    filters,
    /** What the server is asked for. */
    asked: { ...filters, page: apiPage, per_page: pageSize },
    /** What `DataTable` takes, from the list's read. */
    table: <Row,>(read: LedgerRead<Row>) => ({
      data: read.data?.data,
      read,
      manualPagination: manual(read.data?.meta),
      filterPanel: <InventoryFilterBar value={filters} onChange={change} show={show} />,
      filterActive: hasInventoryFilter(filters),
      selectable: false,
    }),
  }
}
