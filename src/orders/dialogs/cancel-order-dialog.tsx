/*
 * Asks before cancelling an order and whether its goods go back into stock. useOrderQuestion
 * supplies the form and guards the submit, while the order's shipment decides what the stock note
 * says about goods that are still out.
 */
import { useConsignments } from '@/data/delivery/consignments'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import { isOnTheRoad } from '@/data/delivery/delivery-rules'
import { type OrderRow, useCancelOrder } from '@/data/orders/orders'
import { UnsavedNote } from '@/orders/detail/unsaved-note'
import { UnverifiedNote } from '@/orders/payments/unverified-note'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { InventoryHandling } from './inventory-handling'
import { useOrderQuestion } from './use-order-question'

/**
 * The caller's onCancelled runs after a successful cancel only, not when the dialog is merely
 * closed.
 */
interface CancelOrderDialogProps extends OverlayProps {
  order: OrderRow
  onCancelled?: () => void
  loss?: string
}

export default function CancelOrderDialog({ order: known, onCancelled, loss, ...dialog }: CancelOrderDialogProps) {
  const cancel = useCancelOrder(known.id)
  const { form, order, note, unlessChanged } = useOrderQuestion(dialog.open, known)
  // An empty list while the dialog is closed, so the order's shipment is asked for only once it
  // opens.
  const parcel = useConsignments(dialog.open ? [known.id] : []).data?.data[0]
  // Falsy unless a parcel is on the road. A parcel without a provider is then with 'your rider';
  // otherwise the provider's label is used.
  const carrier =
    parcel && isOnTheRoad(parcel.status) && (parcel.provider ? providerLabel(parcel.provider) : 'your rider')
  // Used only while restock is chosen; switching it off shows the write-off text, wherever the
  // parcel is.
  const restocked = carrier
    ? `Its parcel is with ${carrier}. The goods count as in stock at once; check that they come back.`
    : 'Quantities return to available stock.'
  return (
    <FormDialog
      {...dialog}
      title="Cancel this order?"
      description="This reverses the order's income and adjusts inventory. This cannot be undone."
      cancelLabel="Keep order"
      submitLabel="Cancel order"
      submitVariant="destructive"
      form={form}
      onSubmit={unlessChanged(async ({ restock, reason }) => {
        // Awaited first, so a rejected cancel skips onCancelled and passes on to the caller of the
        // submit.
        await cancel.mutateAsync({ restock, reason })
        onCancelled?.()
      })}
    >
      {note}
      <UnsavedNote loss={loss} />
      <UnverifiedNote payments={order.payments} isEnding />
      <InventoryHandling
        {...form.value('restock')}
        note={form.watch('restock') ? restocked : 'Quantities are written off as waste (not returned to stock).'}
      />
      <Field label="Reason">
        <Textarea {...form.text('reason')} placeholder="Optional — why is this order being cancelled?" />
      </Field>
    </FormDialog>
  )
}
