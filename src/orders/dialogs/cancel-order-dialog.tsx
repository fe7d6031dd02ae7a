import { useState } from 'react'
import { toast } from 'sonner'
import { type OrderId, useCancelOrder } from '@/data/orders'
import { errorText } from '@/lib/api'
import { InventoryHandling } from './inventory-handling'
import { OrderDialog, type OrderDialogState } from './order-dialog'
import { ReasonField } from './reason-field'
import { useResetOnOpen } from './use-reset-on-open'

interface CancelOrderDialogProps extends OrderDialogState {
  orderId: OrderId
  onCancelled?: () => void
}

export default function CancelOrderDialog({ open, onOpenChange, orderId, onCancelled }: CancelOrderDialogProps) {
  const [restock, setRestock] = useState(true)
  const [reason, setReason] = useState('')
  const cancel = useCancelOrder(orderId)
  useResetOnOpen(open, () => {
    setRestock(true)
    setReason('')
  })

  const submit = () =>
    cancel.mutate(
      { restock, reason },
      {
        onSuccess: () => {
          toast.success('Order cancelled')
          onOpenChange(false)
          onCancelled?.()
        },
        onError: (error) => toast.error(errorText(error, 'Failed to cancel order')),
      },
    )

  return (
    <OrderDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Cancel this order?"
      description="This reverses the order's income and adjusts inventory. This cannot be undone."
      onSubmit={submit}
      busy={cancel.isPending}
      cancelLabel="Keep order"
      submitLabel="Cancel order"
      submitVariant="destructive"
    >
      <InventoryHandling
        restock={restock}
        onChange={setRestock}
        note={
          restock
            ? 'Quantities return to available stock.'
            : 'Quantities are written off as waste (not returned to stock).'
        }
      />
      <ReasonField value={reason} onChange={setReason} placeholder="Optional — why is this order being cancelled?" />
    </OrderDialog>
  )
}
