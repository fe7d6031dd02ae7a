import type { EntryKind } from '@/data/books/accounting'
import type { AccountingEntry } from '@/data/books/entries'
import { formatExactCurrency } from '@/ui/format'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { PaymentFields, usePaymentForm } from './payment-form'

interface PaymentDialogProps extends OverlayProps {
  kind: EntryKind
  entry: Pick<AccountingEntry, 'id' | 'reference_number' | 'due' | 'awaits_approval'>
}

/** Pays off part or all of what one income or expense still owes. */
export default function PaymentDialog({ open, onOpenChange, kind, entry }: PaymentDialogProps) {
  const { form, change, pay } = usePaymentForm({ open, kind, entry })
  return (
    <FormSheet
      open={open}
      onOpenChange={onOpenChange}
      title="Record payment"
      description={`Outstanding due: ${formatExactCurrency(entry.due)}`}
      saveLabel="Record payment"
      cancelLabel={null}
      asks={false}
      form={form}
      onSubmit={pay}
    >
      <PaymentFields form={form} change={change} kind={kind} entry={entry} />
    </FormSheet>
  )
}
