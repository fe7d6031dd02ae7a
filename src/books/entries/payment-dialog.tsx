import type { EntryKind } from '@/data/books/accounting'
import type { Amount } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'
import { FormSheet } from '@/ui/overlay/form-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { PaymentFields, usePaymentForm } from './payment-form'

interface PaymentDialogProps extends OverlayProps {
  kind: EntryKind
  /** The entry's. */
  id: number
  /** What the entry still owes. */
  due: Amount
}

/** Pays off part or all of what one income or expense still owes. */
export default function PaymentDialog({ open, onOpenChange, kind, id, due }: PaymentDialogProps) {
  const { form, change, pay } = usePaymentForm({ open, kind, entry: { id, due } })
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
      onSubmit={pay}
    >
      <PaymentFields form={form} change={change} kind={kind} due={due} />
    </FormSheet>
  )
}
