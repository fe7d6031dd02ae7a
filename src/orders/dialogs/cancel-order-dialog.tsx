import { type OrderId, useCancelOrder } from '@/data/orders/orders'
import { UnsavedNote } from '@/orders/detail/unsaved-note'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { useRecordForm } from '@/ui/form/record-form'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { InventoryHandling } from './inventory-handling'

interface CancelOrderDialogProps extends OverlayProps {
  orderId: OrderId
  onCancelled?: () => void
  loss?: string
}

export default function CancelOrderDialog({ orderId, onCancelled, loss, ...dialog }: CancelOrderDialogProps) {
  const cancel = useCancelOrder(orderId)
  const form = useRecordForm({ open: dialog.open, start: () => ({ restock: true, reason: '' }) })
  return (
    <FormDialog
      {...dialog}
      title="Cancel this order?"
      description="This reverses the order's income and adjusts inventory. This cannot be undone."
      cancelLabel="Keep order"
      submitLabel="Cancel order"
      submitVariant="destructive"
      form={form}
      onSubmit={async (values) => {
        await cancel.mutateAsync(values)
        onCancelled?.()
      }}
    >
      <UnsavedNote loss={loss} />
      <InventoryHandling
        {...form.value('restock')}
        note={
          form.watch('restock')
            ? 'Quantities return to available stock.'
            : 'Quantities are written off as waste (not returned to stock).'
        }
      />
      <Field label="Reason">
        <Textarea {...form.text('reason')} placeholder="Optional — why is this order being cancelled?" />
      </Field>
    </FormDialog>
  )
}
