import { useState } from 'react'
import { toast } from 'sonner'
import type { FulfillmentStatus, OrderStatus } from '@/data/order-status'
import { fulfillmentStatusLabel, titleize } from '@/data/order-wording'
import { type Order, useUpdateOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { OrderDialog } from '@/orders/dialogs/order-dialog'
import { ReasonField } from '@/orders/dialogs/reason-field'
import type { OverlayProps } from '@/ui/overlay/on-demand'

export type StatusChange =
  { field: 'status'; value: OrderStatus } | { field: 'fulfillment_status'; value: FulfillmentStatus }

/** Asks for a reason before a status changes. */
export default function StatusChangeDialog({
  open,
  onOpenChange,
  order,
  change,
}: OverlayProps & { order: Order; change: StatusChange }) {
  const [reason, setReason] = useState('')
  const update = useUpdateOrder(order.id)
  const isStatus = change.field === 'status'
  const wording = (value?: string | null) =>
    isStatus ? titleize(value ?? '') : fulfillmentStatusLabel(value, order.fulfillment_type)

  const close = (next: boolean) => {
    if (!next) setReason('')
    onOpenChange(next)
  }
  const confirm = () =>
    update.mutate(
      { [change.field]: change.value, reason: reason || undefined },
      {
        onSuccess: () => {
          toast.success(`${isStatus ? 'Status' : 'Fulfillment'} → ${wording(change.value)}`)
          close(false)
        },
        onError: (error) => toast.error(errorText(error, 'Update failed')),
        onSettled: () => setReason(''),
      },
    )
  return (
    <OrderDialog
      open={open}
      onOpenChange={close}
      title={`Change ${isStatus ? 'status' : 'fulfillment status'}?`}
      description={`${wording(order[change.field])} → ${wording(change.value)}`}
      onSubmit={confirm}
      busy={update.isPending}
      submitLabel="Confirm"
    >
      <ReasonField label="Reason (optional)" value={reason} onChange={setReason} placeholder="Why is this changing?" />
    </OrderDialog>
  )
}
