import type { Consignment } from '@/data/delivery/consignments'
import { isUnderway } from '@/data/delivery/delivery-rules'
import { type OrderRow, useRefundOrder } from '@/data/orders/orders'
import { shipmentAddress } from '@/delivery/shipments/shipment-address'
import { UnsavedNote } from '@/orders/detail/unsaved-note'
import { UnverifiedNote } from '@/orders/payments/unverified-note'
import { Alert } from '@/ui/base/alert'
import { Field } from '@/ui/base/field'
import { TextLink } from '@/ui/base/text-link'
import { Textarea } from '@/ui/base/textarea'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { HandedOverNote } from './handed-over-note'
import { RefundWays } from './refund-ways'
import { useOrderQuestion } from './use-order-question'

interface RefundOrderDialogProps extends OverlayProps {
  order: OrderRow
  /** The shipment that counts: a refund doesn't stop it. */
  parcel?: Consignment
  onRefunded?: () => void
  loss?: string
}

export default function RefundOrderDialog({
  order: known,
  parcel,
  onRefunded,
  loss,
  ...dialog
}: RefundOrderDialogProps) {
  const refund = useRefundOrder(known.id)
  const { form, order, note, unlessChanged } = useOrderQuestion(dialog.open, known)
  return (
    <FormDialog
      {...dialog}
      title="Refund this order?"
      description={`Refund ${formatExactCurrency(order.paid)} to the customer. This reverses the order's income and cannot be undone.`}
      cancelLabel="Keep order"
      submitLabel="Refund order"
      submitVariant="destructive"
      form={form}
      onSubmit={unlessChanged(async ({ reason }) => {
        await refund.mutateAsync({ reason })
        onRefunded?.()
      })}
    >
      {note}
      <UnsavedNote loss={loss} />
      <RefundWays orders={[order]} />
      <UnverifiedNote payments={order.payments} isEnding />
      {parcel && isUnderway(parcel.status) && (
        <Alert variant="warning">
          The parcel will still be delivered. To stop it,{' '}
          <TextLink href={shipmentAddress(parcel.id)}>cancel its shipment</TextLink>.
        </Alert>
      )}
      <HandedOverNote order={order} parcel={parcel} />
      <Field label="Reason">
        <Textarea {...form.text('reason')} placeholder="Optional — why is this order being refunded?" />
      </Field>
    </FormDialog>
  )
}
