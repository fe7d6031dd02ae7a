import { ArrowDownLeft, ArrowUpRight, type LucideIcon, Receipt, Wallet } from 'lucide-react'
import { type ProductAccountingEntry, useProductAccounting } from '@/data/catalogue/products'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import { StatRow } from '@/ui/figures/stat-row'
import { formatDate } from '@/ui/format'
import { moneyOf } from './figures'

const MONEY_DIRECTION_STYLES: Record<
  ProductAccountingEntry['direction'],
  { icon: LucideIcon; tone: string; sign: string }
> = {
  in: { icon: ArrowDownLeft, tone: 'bg-success-soft text-success-strong', sign: '+' },
  out: { icon: ArrowUpRight, tone: 'bg-destructive-soft text-destructive-strong', sign: '−' },
  settle: { icon: Wallet, tone: 'bg-info-soft text-info-strong', sign: '' },
}

export function ProductTransactionsTab({ id }: { id: number }) {
  const read = useProductAccounting(id)
  const entries = read.data?.entries
  const money = entries && moneyOf(entries)
  return (
    <>
      <StatRow
        isLoading={read.isPending}
        stats={[
          { label: 'Earned', value: money && <Money value={money.earned} /> },
          { label: 'Collected', value: money && <Money value={money.collected} /> },
          money && money.spent > 0
            ? { label: 'Spent', value: <Money value={money.spent} /> }
            : { label: 'Outstanding', value: money && <Money value={money.outstanding} /> },
        ]}
      />
      <Card>
        <CardHeader className="justify-start">
          <Receipt aria-hidden className="size-4 text-muted-text" />
          <CardTitle>Transactions</CardTitle>
        </CardHeader>
        {read.isLoadingError && <LoadFailed form="notice" what="Transactions" read={read} className="m-4 mt-0" />}
        {read.isPending && <Skeleton className="m-4 mt-0 h-40" />}
        {entries?.length === 0 && (
          <EmptyState
            title="No transactions yet"
            description="Money earned and collected from this product's orders will show up here."
            className="border-0 py-8"
          />
        )}
        <ul className="divide-y">
          {entries?.map((entry) => (
            <Entry key={`${entry.kind} ${entry.id}`} entry={entry} />
          ))}
        </ul>
      </Card>
    </>
  )
}

function Entry({ entry }: { entry: ProductAccountingEntry }) {
  const { icon: Icon, tone, sign } = MONEY_DIRECTION_STYLES[entry.direction]
  return (
    <li className="flex items-center gap-3 px-4 py-2.5">
      <span className={cn('grid size-8 shrink-0 place-items-center rounded-full', tone)}>
        <Icon aria-hidden className="size-4" />
      </span>
      <span className="min-w-0 flex-1">
        <span className="block truncate font-medium text-heading">{entry.label}</span>
        <span className="text-small text-muted-text">
          {entry.reference || '—'} · {formatDate(entry.date)}
        </span>
      </span>
      <span className={cn('font-semibold whitespace-nowrap', tone, 'bg-transparent')}>
        {sign}
        <Money value={entry.amount} />
      </span>
    </li>
  )
}
