import { TrendingDown } from 'lucide-react'
import { useExpenseSummary, useExpenses } from '@/data/books/entries'
import { formatCurrency } from '@/ui/format'
import { useListState } from '@/ui/table/list-state'
import { EntriesPage } from './entries-page'
import { OpeningNote } from './opening-note'

export default function ExpensesPage() {
  const { asked, table } = useListState()
  const list = useExpenses(asked.page, asked.per_page, asked.search)
  const summary = useExpenseSummary()
  const sums = summary.data
  return (
    <EntriesPage
      kind="expense"
      title="Expenses"
      description="Track and manage business expenses"
      summary={summary}
      figures={[
        { label: 'Total Expenses', value: sums && formatCurrency(sums.total_expense) },
        { label: 'Paid', value: sums && formatCurrency(sums.paid) },
        { label: 'Payable', value: sums && formatCurrency(sums.payable) },
        { label: 'Records', value: sums?.records },
      ]}
      notice={
        <>
          <p className="text-small text-muted-text">
            Goods count here when you buy them, and on the accounting dashboard when they are sold.
          </p>
          <OpeningNote entries={list.data?.data} figure="Total Expenses" />
        </>
      }
      isAwaited={list.isPending}
      table={{
        ...table(list),
        searchPlaceholder: 'Search expenses…',
      }}
      empty={{
        icon: TrendingDown,
        title: 'No expenses yet',
        description: 'What purchases and parcels cost is listed here, and what you add yourself.',
      }}
    />
  )
}
