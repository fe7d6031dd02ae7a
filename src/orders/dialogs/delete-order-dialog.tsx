/*
 * Deletes an order in one or two questions. The first sends a plain delete; if that fails with the
 * courier's refusal, the refusal's message is stored, which closes the first dialog and opens the
 * second. Confirming there sends the delete again with force.
 */
import { useState } from 'react'
import { DeletedCashNote } from '@/books/entries/till-note'
import { failedOrLost } from '@/data/lost-answer'
import { type OrderRow, useDeleteOrder } from '@/data/orders/orders'
import { ApiError } from '@/lib/api'
import { UnverifiedNote } from '@/orders/payments/unverified-note'
import { useBeginAtOpening } from '@/ui/overlay/begin-at-opening'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import { FormDialog } from '@/ui/overlay/form-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { HandedOverNote } from './handed-over-note'
import { useOrderQuestion } from './use-order-question'

/**
 * A type guard, so that send can read the message from an error it receives untyped.
 */
const isCourierRefusal = (error: unknown): error is ApiError =>
  error instanceof ApiError && error.code === 'courier_cancel_refused'

/** Deletes an order with its money records. When its courier won't let the parcel go, it asks once more. */
export default function DeleteOrderDialog({ open, onOpenChange, order: known }: OverlayProps & { order: OrderRow }) {
  // Both the switch between the two dialogs and the text shown in the second.
  const [refusal, setRefusal] = useState<string>()
  // Only the refusal of an unforced delete goes without a message here. A forced delete that fails
  // is reported in every case.
  const remove = useDeleteOrder({
    done: 'Order deleted',
    // The next question tells it.
    failed: (error, { force }) =>
      !force && isCourierRefusal(error) ? undefined : failedOrLost('Delete failed')(error),
  })
  // The first question counts as closed once a refusal is stored, even though the dialog as a
  // whole is still open.
  const { form, order, note, unlessChanged } = useOrderQuestion(open && !refusal, known)
  // Without this, opening the dialog again after a refusal would start at the second question.
  useBeginAtOpening(open, () => setRefusal(undefined))

  const send = () =>
    remove.mutateAsync({ id: order.id }).catch((error) => {
      if (isCourierRefusal(error)) setRefusal(error.message)
      // Thrown again after the refusal is noted; swallowing it would let the submit resolve as if
      // the order had been deleted.
      throw error
    })

  // The second dialog can't be closed while its delete is pending. It closes itself on success
  // alone, so after a failure it stays open for another try.
  return (
    <>
      <FormDialog
        open={open && !refusal}
        onOpenChange={onOpenChange}
        title="Delete this order?"
        description="This permanently deletes all financial records (income, payments, ledger entries) for this order and cannot be undone. If it has an active shipment, the shipment will be cancelled with the courier and archived too. This is different from Cancel, which keeps a reversible record."
        submitLabel="Delete"
        submitVariant="destructive"
        form={form}
        onSubmit={unlessChanged(send)}
      >
        {note}
        <UnverifiedNote payments={order.payments} isEnding />
        <DeletedCashNote payments={order.payments} />
        <HandedOverNote order={order} />
      </FormDialog>
      <ConfirmDialog
        open={open && Boolean(refusal)}
        onOpenChange={() => remove.isPending || onOpenChange(false)}
        title="Courier can't cancel this shipment"
        description={`${refusal} Deleting anyway removes the order here and archives the shipment, but the parcel stays booked with the courier — cancel it in the courier's own panel or it may still be picked up and delivered, and you may still be charged for it.`}
        confirmLabel="Delete anyway"
        loading={remove.isPending}
        onConfirm={() => remove.mutate({ id: order.id, force: true }, { onSuccess: () => onOpenChange(false) })}
      />
    </>
  )
}
