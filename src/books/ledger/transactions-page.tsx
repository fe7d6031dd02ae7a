/*
 * Keeps the filters, the page and the id of the opened transaction, and reads the list with the
 * first two, so a change of either asks for other rows. Filters change through narrow alone, which
 * also drops the page: change merges into what is set, while clearing replaces everything but the
 * search. The columns get setShownId, and the id it stores opens the detail sheet.
 */
import { BookOpen } from 'lucide-react'
import { useState } from 'react'
import { BookFilterPanel, isNarrowed } from '@/books/cash/book-filters'
import { TransactionDetailSheet } from '@/books/transaction-detail-sheet'
import { type LedgerTransaction, type TransactionFilters, useTransactions } from '@/data/books/transactions'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { PageHeader } from '@/ui/base/page-header'
import { useIsMobile } from '@/ui/media-query'
import { DataTable } from '@/ui/table/data-table'
import { ChoiceFilter } from '@/ui/table/filters'
import { transactionColumns } from './transaction-columns'
import { TRANSACTION_TYPES } from './transaction-types'

/**
 * The page is left out because it has a state of its own; a change of filters can't carry an old
 * page along.
 */
interface JournalFilters extends Omit<TransactionFilters, 'page'> {
  type?: LedgerTransaction['type']
}

/** The journal: every posting of the books, with its debits and credits side by side. */
export default function TransactionsPage() {
  const [filters, setFilters] = useState<JournalFilters>({})
  // Undefined stands for the first page, which the table is given as index 0.
  const [page, setPage] = useState<number>()
  // Null while no transaction is open; closing the sheet sets it back.
  const [shownId, setShownId] = useState<number | null>(null)
  const list = useTransactions({ ...filters, page })
  // Missing until the first answer. The table then counts with 25 rows a page, one page and a
  // total of 0.
  const meta = list.data?.meta

  /** Another search or filter begins again at the first page. */
  const narrow = (next: JournalFilters) => {
    // React applies both changes in one render, so the new filters are not read with the old page.
    setFilters(next)
    setPage(undefined)
  }
  // A field given as undefined overwrites the old one, which is how a single filter is cleared.
  // With a search set, change({ type: 'income' }) keeps the search.
  const change = (changes: JournalFilters) => narrow({ ...filters, ...changes })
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
        filterActive={isNarrowed(filters)}
        filterPanel={
          <BookFilterPanel
            filters={filters}
            onChange={change}
            onClear={() => narrow({ search: filters.search })}
            before={
              <ChoiceFilter
                label="Type"
                any="All types"
                options={TRANSACTION_TYPES}
                value={filters.type}
                onChange={(type) => change({ type })}
              />
            }
          />
        }
        manualPagination={{
          pageIndex: (page ?? 1) - 1,
          // The platform chooses how many fit on a page.
          pageSize: meta?.per_page ?? 25,
          pageSizeOptions: false,
          pageCount: meta?.last_page ?? 1,
          totalCount: meta?.total ?? 0,
          // The table counts pages from 0 and the platform from 1: index 1 asks for page 2, which
          // goes back to the table as index 1.
          onPageChange: (index) => setPage(index + 1),
        }}
        emptyState={
          <EmptyState
            icon={BookOpen}
            title="Nothing booked yet"
            description="Incomes, expenses, sales and purchases are posted here by themselves."
            action={
              <Button asChild variant="outline">
                <Link href="/dashboard/accounting/cashbook">Account</Link>
              </Button>
            }
          />
        }
        exportName="transactions"
      />
      <TransactionDetailSheet transactionId={shownId} onOpenChange={() => setShownId(null)} />
    </>
  )
}
