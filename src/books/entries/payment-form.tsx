import * as z from 'zod/mini'
import type { EntryKind } from '@/data/books/accounting'
import { type AccountingEntry, useRecordExpensePayment, useRecordIncomePayment } from '@/data/books/entries'
import { toMoney } from '@/lib/money'
import { IncomeCollectedNote } from '@/orders/payments/collected-note'
import { BLANK_LINE, exactLines, type PaymentLine } from '@/payments/payment-lines'
import { isSplitValid, toSplits } from '@/payments/payment-splits'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { AwaitedPaymentNote } from './awaits-approval'
import { PaymentSplitInput } from './payment-split-input'
import { OwnTillNote, TillNote } from './till-note'

/** What is paid. While a payment of it awaits approval, nobody knows how much is left. */
type Payable = Pick<AccountingEntry, 'id' | 'reference_number' | 'due' | 'awaits_approval'>

interface PaymentFormOptions {
  open: boolean
  kind: EntryKind
  /** Absent while it is still to be chosen. */
  entry?: Payable
  /** What was typed stays when the form is closed, until it was sent. */
  keep?: boolean
}

/** One payment for all that is left, until it is changed. */
const linesFor = (entry?: Payable) => [
  { ...BLANK_LINE, amount: entry && !entry.awaits_approval ? toMoney(entry.due) : '' },
]

/** Pays part or all of what an income or an expense still owes. */
export function usePaymentForm({ open, kind, entry, keep }: PaymentFormOptions) {
  const record = { income: useRecordIncomePayment(), expense: useRecordExpensePayment() }[kind]
  const wrong = entry
    ? `Splits must sum to an amount between 0 and the due (${formatExactCurrency(entry.due)})`
    : `Choose which ${kind} this payment is for.`
  const fits = (lines: unknown) => entry !== undefined && isSplitValid(lines as PaymentLine[], entry.due, false, false)
  const form = useRecordForm({
    open,
    keep,
    rules: z.object({ lines: z.custom<PaymentLine[]>(fits, wrong) }),
    start: () => ({ lines: linesFor(entry) }),
  })
  const change = (lines: PaymentLine[]) => {
    form.setValue('lines', lines, { shouldDirty: true })
    form.clearErrors()
  }
  return {
    form,
    change,
    /** Nobody has typed that yet, so the next opening may begin another attempt. */
    beginWith: (next?: Payable) => form.reset({ lines: linesFor(next) }),
    pay: ({ lines }: { lines: PaymentLine[] }) =>
      entry && record.mutateAsync({ id: entry.id, body: { splits: toSplits(exactLines(entry.due, lines)) } }),
  }
}

interface PaymentFieldsProps extends Pick<ReturnType<typeof usePaymentForm>, 'form' | 'change'> {
  kind: EntryKind
  entry: Payable
}

export function PaymentFields({ form, change, kind, entry }: PaymentFieldsProps) {
  const { error } = form.error('lines')
  const lines = form.watch('lines')
  return (
    <fieldset className="grid min-w-0 gap-1.5">
      <legend className="mb-1.5 text-table font-medium text-heading">Amount</legend>
      {entry.awaits_approval && <AwaitedPaymentNote />}
      {kind === 'income' && <IncomeCollectedNote number={entry.reference_number} />}
      <PaymentSplitInput value={lines} onChange={change} target={entry.due} context={kind} exact={false} />
      {kind === 'expense' ? <TillNote kind={kind} by={lines} /> : <OwnTillNote kind={kind} by={lines} />}
      {error && (
        <p role="alert" className="text-small text-destructive">
          {error}
        </p>
      )}
    </fieldset>
  )
}
