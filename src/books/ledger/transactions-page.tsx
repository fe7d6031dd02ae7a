import { useState } from 'react'
import { TransactionDetailSheet } from '@/books/transaction-detail-sheet'
import { type TransactionFilters, useTransactions } from '@/data/accounting'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'
import { transactionColumns } from './transaction-columns'
import { isFiltered, TransactionFilterPanel } from './transaction-filter-panel'

/** The journal: every posting of the books, with its debits and credits side by side. */
export default function TransactionsPage() {
  const [filters, setFilters] = useState<TransactionFilters>({})
  const [shownId, setShownId] = useState<number | null>(null)
  const list = useTransactions(filters)
  const meta = list.data?.meta
  const change = (changes: TransactionFilters) => setFilters({ ...filters, page: undefined, ...changes })
  return (
    <>
      <PageHeader title="Transactions" description="The full ledger — every posted transaction, cash or otherwise." />
      <DataTable
        columns={transactionColumns(useIsMobile(), setShownId)}
        data={list.data?.data}
        read={list}
        what="Transactions"
        selectable={false}
        searchPlaceholder="Search notes/reference…"
        searchValue={filters.search ?? ''}
        onSearchChange={(search) => change({ search: search || undefined })}
        filterActive={isFiltered(filters)}
        filterPanel={<TransactionFilterPanel filters={filters} onChange={change} />}
        manualPagination={{
          pageIndex: (filters.page ?? 1) - 1,
          // The platform chooses how many fit on a page.
          pageSize: meta?.per_page ?? 25,
          pageSizeOptions: false,
          pageCount: meta?.last_page ?? 1,
          totalCount: meta?.total ?? 0,
          onPageChange: (index) => change({ page: index + 1 }),
        }}
        exportName="transactions"
      />
      <TransactionDetailSheet transactionId={shownId} onOpenChange={() => setShownId(null)} />
    </>
  )
}
