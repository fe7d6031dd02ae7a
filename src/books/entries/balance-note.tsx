import { Link2 } from 'lucide-react'
import type { EntryKind } from '@/data/books/accounting'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { refusedText } from './refused-payment'

/** What becomes of the unpaid part of an income: it stays due, or the customer gets a link to pay it by. */
export type DueHandling = 'credit' | 'link'

interface BalanceNoteProps {
  kind: EntryKind
  /** What the payments leave open. */
  balance: number
  /** It was paid, but refused, and nobody owes it. */
  isRefused: boolean
  /** Absent while the whole amount counts as paid anyway. */
  onPaidInFull?: () => void
  handling: DueHandling
  /** Absent where no link can be sent. */
  onHandlingChange?: (handling: DueHandling) => void
}

/** Says what becomes of the part that isn't paid yet. */
export function BalanceNote({ kind, balance, isRefused, onPaidInFull, handling, onHandlingChange }: BalanceNoteProps) {
  const choice = (value: DueHandling) => ({
    variant: 'outline' as const,
    size: 'sm' as const,
    'aria-pressed': handling === value,
    onClick: () => onHandlingChange?.(value),
  })
  return (
    <div className="grid justify-items-start gap-1 text-small text-muted-text">
      {onPaidInFull && (
        <Button variant="link" size="sm" onClick={onPaidInFull}>
          Paid in full
        </Button>
      )}
      {balance === 0 ? (
        <p>Fully paid.</p>
      ) : isRefused ? (
        <p className="text-warning-strong">{refusedText(balance)}</p>
      ) : onHandlingChange ? (
        <>
          <p>{formatExactCurrency(balance)} unpaid — how should it be handled?</p>
          <div className="flex flex-wrap gap-2">
            <Button {...choice('credit')}>On credit</Button>
            <Button {...choice('link')}>
              <Link2 aria-hidden />
              Send payment link
            </Button>
          </div>
        </>
      ) : (
        <p>
          {formatExactCurrency(balance)} will be recorded as {kind === 'income' ? 'receivable' : 'payable'} due.
        </p>
      )}
    </div>
  )
}
