import type { FulfillmentType } from '@/data/orders/order-status'
import { type OrderId, useUpdateOrder } from '@/data/orders/orders'
import { Field } from '@/ui/base/field'
import { useRecordForm } from '@/ui/form/record-form'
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
  return (
    <FormDialog
      {...dialog}
      title="Edit fulfillment type"
      description="Switch this order between delivery and in-store pickup."
      submitLabel="Save"
      form={form}
      onSubmit={(values) => update.mutateAsync(values)}
    >
      <Field label="Fulfillment type">
        <OptionSelect options={FULFILLMENT_TYPES} {...form.value('fulfillment_type')} />
      </Field>
    </FormDialog>
  )
}
