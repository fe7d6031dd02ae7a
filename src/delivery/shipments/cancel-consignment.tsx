import { useState } from 'react'
import { type Consignment, useCancelConsignment } from '@/data/delivery/consignments'
import { providerLabel } from '@/data/delivery/delivery-couriers'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface CancelConsignmentProps {
  consignment: Consignment
}

/** Asks before a booking is cancelled with its courier. */
export function CancelConsignmentDialog({ consignment, ...dialog }: CancelConsignmentProps & OverlayProps) {
  const cancel = useCancelConsignment()
  const { id, order_number, provider } = consignment
  return (
    <ConfirmDialog
      {...dialog}
      title="Cancel this consignment?"
      description={`Order #${order_number ?? '—'}'s consignment${provider ? ` with ${providerLabel(provider)}` : ''} will be cancelled.`}
      confirmLabel="Cancel consignment"
      loading={cancel.isPending}
      onConfirm={() => cancel.mutate(id, { onSuccess: () => dialog.onOpenChange(false) })}
    />
  )
}

export function CancelConsignmentButton({ consignment }: CancelConsignmentProps) {
  const [open, setOpen] = useState(false)
  return (
    <Can ability="delivery.delete">
      <Button variant="outline" size="sm" className="text-destructive" onClick={() => setOpen(true)}>
        Cancel consignment
      </Button>
      <CancelConsignmentDialog consignment={consignment} open={open} onOpenChange={setOpen} />
    </Can>
  )
}
