/*
 * Shows one ledger transaction in a side sheet: each account with its debit or credit, then how it
 * was paid. The parent opens and closes the sheet through the id, while the sheet keeps the last
 * id it was given and reads by that one, so its content doesn't vanish as it closes.
 */
import { useState } from 'react'
import { type LedgerLine, type LedgerTransaction, useTransaction } from '@/data/books/transactions'
import { toNumber } from '@/lib/money'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { Money } from '@/ui/figures/money'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { accountName } from './account-name'
import { PaidVia } from './paid-via'

interface TransactionDetailSheetProps {
  /** Null closes the sheet. */
  transactionId: number | null
  onOpenChange: (open: boolean) => void
}

/** How one transaction was booked, account by account. */
export function TransactionDetailSheet({ transactionId, onOpenChange }: TransactionDetailSheetProps) {
  // It stays while the sheet closes.
  const [shownId, setShownId] = useState(transactionId)
  // Set during render, so React starts over with the new id before it shows the old transaction
  // under it. The comparison ends the loop, and null is passed over: 12, then null, keeps 12; a
  // following 15 replaces it.
  if (transactionId !== null && transactionId !== shownId) setShownId(transactionId)
  const read = useTransaction(shownId)
  const transaction = read.data
  return (
    <DetailSheet
      open={transactionId !== null}
      onOpenChange={onOpenChange}
      title="Ledger detail"
      description={
        transaction
          ? `Reference ${transaction.reference_number ?? '—'} · ${transaction.occurred_on}`
          : read.isPending && 'Loading…'
      }
    >
      {transaction && <Booking {...transaction} />}
      {read.isPending && <Skeleton className="h-28" />}
      {read.isLoadingError && <LoadFailed what="This transaction" read={read} />}
    </DetailSheet>
  )
}

const Booking = ({ details, splits }: LedgerTransaction) => (
  <>
    <div>
      {details.map((line) => (
        <DetailRow key={line.id} label={accountName(line.account)} value={<Side {...line} />} />
      ))}
    </div>
    <PaidVia splits={splits} />
  </>
)

/**
 * A line is shown by one side. Debit wins if it is above zero, otherwise the credit is shown, even
 * when that is zero too: debit 0 and credit 250 give "Cr" with 250.
 */
const Side = ({ debit, credit }: LedgerLine) => {
  const isDebit = toNumber(debit) > 0
  return (
    <>
      <span className="text-muted-text">{isDebit ? 'Dr' : 'Cr'}</span> <Money value={isDebit ? debit : credit} />
    </>
  )
}
