import { useState } from 'react'
import { failedOrLost } from '@/data/lost-answer'
import { useDeleteOrder } from '@/data/orders/orders'
import { ApiError } from '@/lib/api'
import { useBeginAtOpening } from '@/ui/overlay/begin-at-opening'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

const isCourierRefusal = (error: unknown) => error instanceof ApiError && error.code === 'courier_cancel_refused'

/** Deletes an order with its money records. When its courier won't let the parcel go, it asks once more. */
export default function DeleteOrderDialog({ open, onOpenChange, orderId }: OverlayProps & { orderId: number }) {
  const [refusal, setRefusal] = useState<string>()
  const remove = useDeleteOrder({
    done: 'Order deleted',
    // The next question tells it.
    failed: (error, { force }) =>
      !force && isCourierRefusal(error) ? undefined : failedOrLost('Delete failed')(error),
  })
  useBeginAtOpening(open, () => setRefusal(undefined))

  const close = () => {
    if (!remove.isPending) onOpenChange(false)
  }
  const send = (force?: true) =>
    remove.mutate(
      { id: orderId, force },
      {
        onSuccess: () => onOpenChange(false),
        onError: (error) => {
          if (!force && isCourierRefusal(error)) setRefusal((error as ApiError).message)
        },
      },
    )

  return (
    <>
      <ConfirmDialog
        open={open && !refusal}
        onOpenChange={close}
        title="Delete this order?"
        description="This permanently deletes all financial records (income, payments, ledger entries) for this order and cannot be undone. If it has an active shipment, the shipment will be cancelled with the courier and archived too. This is different from Cancel, which keeps a reversible record."
        confirmLabel="Delete"
        loading={remove.isPending}
        onConfirm={() => send()}
      />
      <ConfirmDialog
        open={open && Boolean(refusal)}
        onOpenChange={close}
        title="Courier can't cancel this shipment"
        description={`${refusal} Deleting anyway removes the order here and archives the shipment, but the parcel stays booked with the courier — cancel it in the courier's own panel or it may still be picked up and delivered, and you may still be charged for it.`}
        confirmLabel="Delete anyway"
        loading={remove.isPending}
        onConfirm={() => send(true)}
      />
    </>
  )
}
