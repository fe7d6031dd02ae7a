import { useState } from 'react'
import { toast } from 'sonner'
import { type OrderId, useRefundOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { formatExactCurrency } from '@/ui/format'
import { OrderDialog, type OrderDialogState } from './order-dialog'
import { ReasonField } from './reason-field'
import { useResetOnOpen } from './use-reset-on-open'

interface RefundOrderDialogProps extends OrderDialogState {
  orderId: OrderId
  paid: string
  onRefunded?: () => void
}

export default function RefundOrderDialog({ open, onOpenChange, orderId, paid, onRefunded }: RefundOrderDialogProps) {
  const [reason, setReason] = useState('')
  const refund = useRefundOrder(orderId)
  useResetOnOpen(open, () => setReason(''))

  const submit = () =>
    refund.mutate(
      { reason },
      {
        onSuccess: () => {
          toast.success('Order refunded')
          onOpenChange(false)
          onRefunded?.()
        },
        onError: (error) => toast.error(errorText(error, 'Failed to refund order')),
      },
    )

  return (
    <OrderDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Refund this order?"
      description={`Refund ${formatExactCurrency(paid)} to the customer. This reverses the order's income and cannot be undone.`}
      onSubmit={submit}
      busy={refund.isPending}
      cancelLabel="Keep order"
      submitLabel="Refund order"
      submitVariant="destructive"
    >
      <ReasonField value={reason} onChange={setReason} placeholder="Optional — why is this order being refunded?" />
    </OrderDialog>
  )
}
