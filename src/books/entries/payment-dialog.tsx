import * as z from 'zod/mini'
import { type EntryKind, useRecordExpensePayment, useRecordIncomePayment } from '@/data/accounting'
import { useRecordForm } from '@/ui/form/record-form'
import { type Amount, formatExactCurrency, toMoney } from '@/ui/format'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { BLANK_LINE, type PaymentLine } from '@/ui/payment/payment-lines'
import { PaymentSplitInput } from './payment-split-input'
import { isSplitValid, toSplits } from './payment-splits'

interface PaymentDialogProps extends OverlayProps {
  kind: EntryKind
  /** The entry's. */
  id: number
  /** What the entry still owes. */
  due: Amount
}

/** Pays off part or all of what one income or expense still owes. */
export default function PaymentDialog({ open, onOpenChange, kind, id, due }: PaymentDialogProps) {
  const record = { income: useRecordIncomePayment(), expense: useRecordExpensePayment() }[kind]
  const wrong = `Splits must sum to an amount between 0 and the due (${formatExactCurrency(due)})`
  const form = useRecordForm({
    open,
    rules: z.object({
      lines: z.custom<PaymentLine[]>((lines) => isSplitValid(lines as PaymentLine[], due, false, false), wrong),
    }),
    start: () => ({ lines: [{ ...BLANK_LINE, amount: toMoney(due) }] }),
  })
  const { error } = form.error('lines')
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title="Record payment"
      description={`Outstanding due: ${formatExactCurrency(due)}`}
      saveLabel="Record payment"
      cancelLabel={null}
      asks={false}
      form={form}
      onSubmit={({ lines }) => record.mutateAsync({ id, body: { splits: toSplits(lines) } })}
    >
      <fieldset className="grid min-w-0 gap-1.5">
        <legend className="mb-1.5 text-table font-medium text-heading">Amount</legend>
        <PaymentSplitInput
          value={form.watch('lines')}
          onChange={(lines) => {
            form.setValue('lines', lines, { shouldDirty: true })
            form.clearErrors('lines')
          }}
          target={due}
          context={kind}
          exact={false}
        />
        {error && (
          <p role="alert" className="text-small text-destructive">
            {error}
          </p>
        )}
      </fieldset>
    </FormSheet>
  )
}
