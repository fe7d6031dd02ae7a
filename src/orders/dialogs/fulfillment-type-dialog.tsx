import { useState } from 'react'
import { toast } from 'sonner'
import type { FulfillmentType } from '@/data/order-status'
import { type OrderId, useUpdateOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { Field } from '@/ui/base/field'
import { OptionSelect } from '@/ui/picker/option-select'
import { OrderDialog, type OrderDialogState } from './order-dialog'
import { FULFILLMENT_TYPES } from './status-options'
import { useResetOnOpen } from './use-reset-on-open'

interface FulfillmentTypeDialogProps extends OrderDialogState {
  orderId: OrderId
  fulfillmentType: FulfillmentType
}

export default function FulfillmentTypeDialog({
  open,
  onOpenChange,
  orderId,
  fulfillmentType,
}: FulfillmentTypeDialogProps) {
  const [type, setType] = useState(fulfillmentType)
  const update = useUpdateOrder(orderId)
  useResetOnOpen(open, () => setType(fulfillmentType))

  const submit = () =>
    update.mutate(
      { fulfillment_type: type },
      {
        onSuccess: () => {
          toast.success('Fulfillment type updated')
          onOpenChange(false)
        },
        onError: (error) => toast.error(errorText(error, 'Update failed')),
      },
    )

  return (
    <OrderDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Edit fulfillment type"
      description="Switch this order between delivery and in-store pickup."
      onSubmit={submit}
      busy={update.isPending}
      submitLabel="Save"
    >
      <Field label="Fulfillment type">
        <OptionSelect options={FULFILLMENT_TYPES} value={type} onChange={setType} />
      </Field>
    </OrderDialog>
  )
}
