import { Bell, TrendingUp } from 'lucide-react'
import { hasDue } from '@/data/books/accounting-rules'
import { type AccountingEntry, useIncomeSummary, useIncomes } from '@/data/books/entries'
import { sumMoney } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { formatCurrency, formatExactCurrency } from '@/ui/format'
import { useLastKnown } from '@/ui/last-known'
import { useListState } from '@/ui/table/list-state'
import { AwaitsApproval } from './awaits-approval'
import { EntriesPage } from './entries-page'
import { OpeningNote } from './opening-note'

export default function IncomePage() {
  const { asked, table } = useListState()
  const list = useIncomes(asked.page, asked.per_page, asked.search)
  const summary = useIncomeSummary()
  const sums = summary.data
  const entries = useLastKnown(list.data?.data)
  const hasAnswered = useLastKnown(list.isPending ? undefined : true)
  return (
    <EntriesPage
      kind="income"
      title="Income"
      description="Track revenue and income records"
      summary={summary}
      figures={[
        { label: 'Total Income', value: sums && formatCurrency(sums.total_income) },
        { label: 'Collected', value: sums && formatCurrency(sums.collected) },
        { label: 'Receivable', value: sums && formatCurrency(sums.receivable) },
        { label: 'Records', value: sums?.records },
      ]}
      notice={
        entries && (
          <>
            <OpenIncomes entries={entries} />
            <OpeningNote entries={entries} figure="Total Income" />
          </>
        )
      }
      isAwaited={!hasAnswered}
      table={{
        ...table(list),
        searchPlaceholder: 'Search incomes…',
      }}
      empty={{
        icon: TrendingUp,
        title: 'No income yet',
        description: 'What customers pay for orders is listed here, and what you add yourself.',
      }}
    />
  )
}

/** Points at what is still owed on this page of the list. */
function OpenIncomes({ entries }: { entries: AccountingEntry[] }) {
  const open = entries.filter(hasDue)
  const isWaiting = entries.some((entry) => entry.awaits_approval)
  if (open.length === 0 && !isWaiting) return null
  return (
    <Alert
      variant="warning"
      icon={Bell}
      title={
        open.length > 0 &&
        `${open.length} income ${open.length === 1 ? 'entry below still has' : 'entries below still have'} a balance due`
      }
    >
      {open.length > 0 && (
        <p>
          {formatExactCurrency(sumMoney(open.map(({ due }) => due)))} outstanding. Use “Send reminder” on a row to share
          a payment link with the customer.
        </p>
      )}
      {isWaiting && <AwaitsApproval className="text-inherit" />}
    </Alert>
  )
}
