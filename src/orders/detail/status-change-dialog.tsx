/*
 * Confirms a change of either the status or the fulfillment status and sends it with an optional
 * reason. The field named in change picks the wording, the current value to show and the key of
 * the update. useOrderQuestion supplies the form, the order, a note and the wrapper around the
 * submit.
 */
import type { FulfillmentStatus, OrderStatus } from '@/data/orders/order-status'
import { fulfillmentStatusLabel, titleize } from '@/data/orders/order-wording'
import { type Order, useUpdateOrder } from '@/data/orders/orders'
import { UnsavedNote } from '@/orders/detail/unsaved-note'
import { CountsOnDeliveryNote } from '@/orders/dialogs/counts-on-delivery-note'
import { useOrderQuestion } from '@/orders/dialogs/use-order-question'
import { Field } from '@/ui/base/field'
import { Textarea } from '@/ui/base/textarea'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

/**
 * The union ties each value to its field, so a fulfillment value can't be passed under 'status'.
 */
export type StatusChange =
  { field: 'status'; value: OrderStatus } | { field: 'fulfillment_status'; value: FulfillmentStatus }

/** Asks for a reason before a status changes. */
export default function StatusChangeDialog({
  order: known,
  change,
  loss,
  ...dialog
}: OverlayProps & { order: Order; change: StatusChange; loss?: string }) {
  // Everything below uses the order the hook answers with, not the one passed in as known.
  const { form, order, note, unlessChanged } = useOrderQuestion(dialog.open, known)
  const isStatus = change.field === 'status'
  const wording = (value?: string | null) =>
    isStatus ? titleize(value ?? '') : fulfillmentStatusLabel(value, order.fulfillment_type)
  const update = useUpdateOrder(order.id, {
    done: `${isStatus ? 'Status' : 'Fulfillment'} → ${wording(change.value)}`,
    failed: 'Update failed',
  })
  // Without a fulfillment status the optional chain gives undefined, so completing such an order
  // shows the delivery note too.
  return (
    <FormDialog
      {...dialog}
      title={`Change ${isStatus ? 'status' : 'fulfillment status'}?`}
      description={`${wording(order[change.field])} → ${wording(change.value)}`}
      submitLabel="Confirm"
      form={form}
      onSubmit={unlessChanged(({ reason }) => {
        // A refusal leaves the question open, to be answered anew.
        form.setValue('reason', '')
        // The reason arrived as an argument before the field was cleared, so the typed text is
        // still what gets sent. An empty one goes as undefined.
        return update.mutateAsync({ [change.field]: change.value, reason: reason || undefined })
      })}
    >
      {note}
      <UnsavedNote loss={loss} />
      {change.value === 'completed' && !order.fulfillment_status?.endsWith('delivered') && <CountsOnDeliveryNote />}
      <Field label="Reason (optional)">
        <Textarea {...form.text('reason')} placeholder="Why is this changing?" />
      </Field>
    </FormDialog>
  )
}
