import type { AccountingLogEntry } from '@/data/books/entries'
import { toNumber } from '@/lib/money'
import { AccountingStatusBadge } from '@/ui/figures/accounting-status-badge'
import { Money } from '@/ui/figures/money'
import { SignedAmount } from '@/ui/figures/signed-amount'
import { categoryLabel } from '@/ui/format'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { AwaitsApproval } from '../entries/awaits-approval'
import { RefusedPayment } from '../entries/refused-payment'
import { kindLabel } from '../kinds'
import { PaidVia } from '../paid-via'
import { EntryTime, KindBadge } from './log-columns'
import { ManualBadge } from './manual-badge'

/** An income or an expense with its payments. */
export function EntryDetailSheet({ entry, ...sheet }: OverlayProps & { entry?: AccountingLogEntry }) {
  if (!entry) return null
  const { type, total, paid, due, reference_number } = entry
  const isIncome = type === 'income'
  return (
    <DetailSheet {...sheet} title={`${kindLabel(type)} detail`} description={<EntryTime {...entry} />}>
      <div className="flex items-center gap-2 rounded-control bg-muted p-3">
        <KindBadge type={type} />
        <ManualBadge reference={reference_number} />
        <SignedAmount value={total} positive={isIncome} className="ml-auto text-title" />
      </div>
      <div>
        <DetailRow label="Status" value={<AccountingStatusBadge status={entry.status} />} />
        {entry.awaits_approval && <AwaitsApproval className="border-b py-2" />}
        <RefusedPayment entry={entry} className="border-b py-2" />
        <DetailRow label="Total" value={<Money value={total} />} />
        <DetailRow label={isIncome ? 'Received' : 'Paid'} value={<Money value={paid} />} />
        <DetailRow
          label="Due"
          value={
            <Money
              value={due}
              className={toNumber(due) > 0 ? 'font-semibold text-destructive-strong' : 'font-semibold'}
            />
          }
        />
        <DetailRow label="Category" value={categoryLabel(entry.category?.name)} />
        <DetailRow label="Party" value={entry.party?.name} />
        <DetailRow label="Reference" value={reference_number} />
        <DetailRow label="Note" value={entry.note || undefined} />
      </div>
      <PaidVia title={isIncome ? 'Received via' : 'Paid via'} splits={entry.splits} />
    </DetailSheet>
  )
}
