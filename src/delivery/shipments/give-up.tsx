import { useState } from 'react'
import { useGiveUpOnConsignment } from '@/data/delivery/consignments'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface GiveUpProps {
  consignmentId: number
  orderNumber?: string | null
}

/** Asks before the hand-over to a courier, which is tried again and again, is given up. */
export function GiveUpDialog({ consignmentId, orderNumber, ...dialog }: GiveUpProps & OverlayProps) {
  const giveUp = useGiveUpOnConsignment()
  return (
    <ConfirmDialog
      {...dialog}
      title="Give up waiting on this parcel?"
      description={`${orderNumber ? `Order #${orderNumber}` : 'This consignment'} has not reached the courier yet. This stops the automatic retry and marks dispatch as failed so the order can be re-dispatched — it does not cancel anything at the courier, since nothing was ever booked.`}
      confirmLabel="Give up waiting"
      loading={giveUp.isPending}
      onConfirm={() => giveUp.mutate(consignmentId, { onSuccess: () => dialog.onOpenChange(false) })}
    />
  )
}

export function GiveUpButton(props: GiveUpProps) {
  const [open, setOpen] = useState(false)
  return (
    <Can ability="delivery.update">
      <Button variant="outline" size="sm" onClick={() => setOpen(true)}>
        Give up waiting
      </Button>
      <GiveUpDialog {...props} open={open} onOpenChange={setOpen} />
    </Can>
  )
}
