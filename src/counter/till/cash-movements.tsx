import { ArrowLeftRight } from 'lucide-react'
import { type CashMovement, useCashMovements } from '@/data/counter/registers'
import { toNumber } from '@/lib/money'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'

const CASH_MOVEMENT_LABELS: Record<CashMovement['type'], string> = {
  opening_float: 'Opening float',
  cash_sale: 'Cash sale',
  pay_in: 'Pay in',
  pay_out: 'Pay out',
  variance: 'Variance',
}

/** Every change of a drawer since it was opened. */
export function CashMovements({ sessionId }: { sessionId: number }) {
  const read = useCashMovements(sessionId)
  const movements = read.data?.data
  return (
    <section className="grid grid-cols-1 gap-2">
      <h3 className="text-title-small font-semibold text-heading">Activity</h3>
      {read.isPending && <Skeleton className="h-32" />}
      {read.isLoadingError && <LoadFailed form="notice" what="The activity" read={read} />}
      {movements?.length === 0 && (
        <EmptyState
          icon={ArrowLeftRight}
          title="No movements yet"
          description="Cash sales and pay-in/out will appear here."
        />
      )}
      <ul className="divide-y">
        {movements?.map(({ id, type, amount, reason }) => (
          <li key={id} className="flex items-center justify-between gap-3 py-2 text-table">
            <span className="grid min-w-0">
              <span className="font-medium text-heading">{CASH_MOVEMENT_LABELS[type]}</span>
              {reason && <span className="wrap-anywhere text-muted-text">{reason}</span>}
            </span>
            <Amount value={toNumber(amount)} />
          </li>
        ))}
      </ul>
    </section>
  )
}

const Amount = ({ value }: { value: number }) => (
  <span
    className={cn('shrink-0 font-semibold tabular-nums', value < 0 ? 'text-destructive-strong' : 'text-success-strong')}
  >
    {value < 0 ? '−' : '+'}
    {formatExactCurrency(Math.abs(value))}
  </span>
)
