/*
 * Shows wallet debits page by page, under chips that total the spending by source and filter the
 * table. One query fetches the chosen source and page; another, without a source, supplies the
 * summary for the chips. That summary also reaches the columns, where it turns the code of a debit
 * into its label. Source and page are separate state that has to change together, which choose
 * sees to.
 */
import { useState } from 'react'
import { useWalletUsage, type WalletUsage, type WalletUsageEntry } from '@/data/billing/billing'
import { type Amount, sumMoney } from '@/lib/money'
import { Badge } from '@/ui/base/badge'
import { EmptyState } from '@/ui/base/empty-state'
import { cn } from '@/ui/cn'
import { formatDateTime, formatTaka } from '@/ui/format'
import { useIsMobile } from '@/ui/media-query'
import { Absent, onlyWide } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { countText } from '@/ui/table/labels'
import { useTablePagination } from '@/ui/table/pagination'
import { RowHead } from '@/ui/table/row-head'
import { TakaDebit } from './taka-debit'
import { spendSourceLabel, usageDetailText, usageSizeText } from './usage-words'

/**
 * Used until the totals arrive. With no labels to look up, spendSourceLabel falls back to the
 * code, so a debit by sms reads "sms" for that time.
 */
const NOTHING: WalletUsage['summary'] = []

/** What the wallet was spent on, all of it or from one source. */
export function WalletUsageTable() {
  const [source, setSource] = useState('')
  const { apiPage, setPage, manual } = useTablePagination()
  const usage = useWalletUsage(source, apiPage)
  // Every answer has the same totals; these stay while another source or page loads.
  const totals = useWalletUsage('').data?.data.summary
  const isNarrow = useIsMobile()
  const summary = totals ?? NOTHING
  const choose = (next: string) => {
    setSource(next)
    // Pages count from 0. Without this, a reader on a late page of one source could land on a page
    // that the next source does not have.
    setPage(0)
  }
  return (
    <div className="grid grid-cols-1 gap-3">
      {totals && (
        <div className="flex flex-wrap gap-2">
          <SpendSourceChip
            label="All"
            total={sumMoney(summary.map(({ total }) => total))}
            active={source === ''}
            onClick={() => choose('')}
          />
          {summary.map(({ source: code, ...chip }) => (
            <SpendSourceChip key={code} {...chip} active={code === source} onClick={() => choose(code)} />
          ))}
        </div>
      )}
      <DataTable
        columns={usageColumns(isNarrow, summary)}
        data={usage.data?.data.transactions.data}
        read={usage}
        what="The wallet's usage"
        selectable={false}
        manualPagination={{ ...manual(usage.data?.data.transactions.meta), pageSizeOptions: false }}
        emptyState={
          <EmptyState
            title="Nothing spent yet"
            description="Wallet debits from packages, SMS, email and paid addons will show up here."
          />
        }
      />
    </div>
  )
}

interface SpendSourceChipProps {
  label: string
  total: Amount
  /**
   * Not given for the All chip, which then shows no count; the chips by source receive the rest of
   * their summary entry.
   */
  count?: number
  active: boolean
  onClick: () => void
}

const SpendSourceChip = ({ label, total, count, active, onClick }: SpendSourceChipProps) => (
  <button
    type="button"
    aria-pressed={active}
    onClick={onClick}
    className={cn(
      'grid rounded-control border px-3 py-1.5 text-start text-small transition-colors duration-(--time-press)',
      active
        ? 'border-primary bg-primary-soft text-primary-strong'
        : 'border-border-strong text-muted-text hover:bg-muted',
    )}
  >
    {label}
    {count !== undefined && ` · ${countText(count)}`}
    <b className={cn('text-table font-semibold tabular-nums', !active && 'text-heading')}>{formatTaka(total)}</b>
  </button>
)

/**
 * Needs the summary as well as the width, because labels are looked up inside the cells and the
 * accessor.
 */
const usageColumns = (isNarrow: boolean, summary: WalletUsage['summary']): Column<WalletUsageEntry>[] => [
  {
    accessorKey: 'created_at',
    header: 'Date',
    className: 'whitespace-nowrap',
    // On a narrow screen this cell heads the row by itself: what the debit was for, its amount,
    // the details and the time. An entry without a context label is titled by its source.
    cell: (entry) =>
      isNarrow ? (
        <RowHead
          title={entry.context_label || spendSourceLabel(entry, summary)}
          mark={<TakaDebit value={entry.amount} />}
        >
          <span className="block wrap-anywhere">{usageDetailText(entry)}</span>
          {formatDateTime(entry.created_at)}
        </RowHead>
      ) : (
        formatDateTime(entry.created_at)
      ),
  },
  {
    id: 'used_for',
    accessorFn: (entry) => entry.context_label ?? '',
    header: 'Used for',
    cell: (entry) => entry.context_label || <Absent />,
    ...onlyWide,
  },
  {
    id: 'details',
    // Gives the table plain text where the cell gives markup. The tokens and model that Details
    // adds are not part of this value.
    accessorFn: (entry) => usageDetailText(entry) ?? '',
    header: 'Details',
    // Gives way first.
    className: 'w-full max-w-0 min-w-32',
    cell: (entry) => <Details entry={entry} />,
    ...onlyWide,
  },
  {
    id: 'spent_on',
    accessorFn: (entry) => spendSourceLabel(entry, summary),
    header: 'Spent on',
    cell: (entry) => <Badge variant="secondary">{spendSourceLabel(entry, summary)}</Badge>,
  },
  {
    id: 'by',
    // Stays empty where the cell says System, so the table's own value for such a row does not
    // contain that word.
    accessorFn: (entry) => entry.meta?.by ?? '',
    header: 'By',
    cell: (entry) => entry.meta?.by || 'System',
  },
  {
    accessorKey: 'amount',
    header: 'Amount',
    align: 'right',
    isAmount: true,
    cell: (entry) => <TakaDebit value={entry.amount} />,
    ...onlyWide,
  },
  {
    accessorKey: 'balance_after',
    header: 'Balance after',
    align: 'right',
    isAmount: true,
    cell: (entry) => formatTaka(entry.balance_after),
    ...onlyWide,
  },
]

function Details({ entry }: { entry: WalletUsageEntry }) {
  const text = usageDetailText(entry)
  const size = usageSizeText(entry)
  // Either text is enough to draw the cell: an entry with 1200 tokens but no address, prompt,
  // entity or addon shows just the size line. Both are tested for falsiness, as one helper returns
  // undefined for nothing and the other an empty text.
  if (!text && !size) return <Absent />
  return (
    <>
      {text && (
        <p title={text} className="truncate">
          {text}
        </p>
      )}
      {size && <p className="truncate text-small text-muted-text">{size}</p>}
    </>
  )
}
