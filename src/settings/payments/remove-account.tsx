/*
 * A Remove button that deletes nothing by itself: it opens a dialog, and only the confirmation
 * there sends the delete. The caller hears of it through onRemoved once the delete has succeeded;
 * after a failure onRemoved isn't called.
 */
import { useState } from 'react'
import { type PaymentMethod, useDeletePaymentMethod } from '@/data/payments/payment-methods'
import { Button } from '@/ui/base/button'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'

/** Takes a manual account out of use, once that was meant. */
export function RemoveAccount({ method, onRemoved }: { method: PaymentMethod; onRemoved: () => void }) {
  // Belongs to the dialog alone; whether a delete is under way is read from the mutation.
  const [asking, setAsking] = useState(false)
  const remove = useDeletePaymentMethod()
  return (
    <>
      <Button variant="ghost" size="sm" className="-mr-3 text-destructive" onClick={() => setAsking(true)}>
        Remove
      </Button>
      <ConfirmDialog
        open={asking}
        onOpenChange={setAsking}
        title={`Remove ${method.label || 'this account'}?`}
        description="It stops being offered at POS, online checkout, payment links and income entry. Past payments that used it keep their history."
        confirmLabel="Remove"
        loading={remove.isPending}
        onConfirm={() => remove.mutate(method, { onSuccess: onRemoved })}
      />
    </>
  )
}
