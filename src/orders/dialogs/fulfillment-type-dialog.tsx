import { useConsignments } from '@/data/delivery/consignments'
import { isUnderway } from '@/data/delivery/delivery-rules'
import type { FulfillmentType } from '@/data/orders/order-status'
import { type OrderId, useUpdateOrder } from '@/data/orders/orders'
import { shipmentAddress } from '@/delivery/shipments/shipment-address'
import { Alert } from '@/ui/base/alert'
import { Field } from '@/ui/base/field'
import { TextLink } from '@/ui/base/text-link'
import { useRecordForm } from '@/ui/form/record-form'
import { formatExactCurrency } from '@/ui/format'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { OptionSelect } from '@/ui/picker/option-select'
import { FULFILLMENT_TYPES } from './status-options'

interface FulfillmentTypeDialogProps extends OverlayProps {
  orderId: OrderId
  fulfillmentType: FulfillmentType
}

export default function FulfillmentTypeDialog({ orderId, fulfillmentType, ...dialog }: FulfillmentTypeDialogProps) {
  const update = useUpdateOrder(orderId, { done: 'Fulfillment type updated', failed: 'Update failed' })
  const form = useRecordForm({ open: dialog.open, start: () => ({ fulfillment_type: fulfillmentType }) })
  const parcel = useConsignments([Number(orderId)]).data?.data[0]
  return (
    <FormDialog
      {...dialog}
      title="Edit fulfillment type"
      description="Switch this order between delivery and in-store pickup."
      submitLabel="Save"
      form={form}
      onSubmit={(values) => update.mutateAsync(values)}
    >
      {form.watch('fulfillment_type') === 'pickup' && parcel && isUnderway(parcel.status) && (
        <Alert variant="warning">
          The courier has this parcel, and will still deliver it and collect {formatExactCurrency(parcel.cod_amount)}.
          To stop it, <TextLink href={shipmentAddress(parcel.id)}>cancel its shipment</TextLink>.
        </Alert>
      )}
      <Field label="Fulfillment type">
        <OptionSelect options={FULFILLMENT_TYPES} {...form.value('fulfillment_type')} />
      </Field>
    </FormDialog>
  )
}
