import { type OrderId, useRefundOrder } from '@/data/orders'
import { UnsavedItemsNote } from '@/orders/items/unsaved-items-note'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface RefundOrderDialogProps extends OverlayProps {
  orderId: OrderId
  paid: string
  onRefunded?: () => void
  unsavedItems?: boolean
}

export default function RefundOrderDialog({
  orderId,
  paid,
  onRefunded,
  unsavedItems,
  ...dialog
}: RefundOrderDialogProps) {
  const refund = useRefundOrder(orderId)
  const form = useRecordForm({ open: dialog.open, start: () => ({ reason: '' }) })
  return (
    <FormDialog
      {...dialog}
      title="Refund this order?"
      description={`Refund ${formatExactCurrency(paid)} to the customer. This reverses the order's income and cannot be undone.`}
      cancelLabel="Keep order"
      submitLabel="Refund order"
      submitVariant="destructive"
      form={form}
      onSubmit={async (values) => {
        await refund.mutateAsync(values)
        onRefunded?.()
      }}
    >
      {unsavedItems && <UnsavedItemsNote />}
      <Field label="Reason">
        <Textarea {...form.text('reason')} placeholder="Optional — why is this order being refunded?" />
      </Field>
    </FormDialog>
  )
}
