import { Link2 } from 'lucide-react'
import { useState } from 'react'
import type { GeneratedOrderLink } from '@/data/orders/checkout-links'
import { IconTitle } from '@/ui/base/icon-title'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { type MadeOrderLink, OrderLinkForm } from './order-link-form'
import { OrderLinkResult } from './order-link-result'

interface OrderLinkDialogProps extends OverlayProps {
  defaultPhone?: string | null
  defaultEmail?: string | null
  /** What the customer is going to order, as text. */
  summaryLines?: string[]
  /** Makes the link. It tells a failure itself, and then answers null. */
  onGenerate: (requiresOnlinePayment: boolean, phone?: string, email?: string) => Promise<GeneratedOrderLink | null>
}

/** Makes the link by which a customer completes a cart from the counter, and sends it. */
export const OrderLinkDialog = ({ open, onOpenChange, ...making }: OrderLinkDialogProps) => (
  <Dialog open={open} onOpenChange={onOpenChange}>
    <DialogContent className="max-w-md" onOpenAutoFocus={(event) => event.preventDefault()}>
      {/* It goes with the dialog, so a link that arrives late is sent but never shown to the next customer. */}
      <OrderLink {...making} onDone={() => onOpenChange(false)} />
    </DialogContent>
  </Dialog>
)

export type OrderLinkMaking = Omit<OrderLinkDialogProps, keyof OverlayProps>

function OrderLink({ onDone, ...making }: OrderLinkMaking & { onDone: () => void }) {
  const [link, setLink] = useState<MadeOrderLink>()
  return (
    <>
      <DialogHeader>
        <DialogTitle>
          <IconTitle icon={Link2}>Order link</IconTitle>
        </DialogTitle>
        <DialogDescription>
          Send the customer a link to fill in their own address
          {!link && ' and, if required, pay online'}.
        </DialogDescription>
      </DialogHeader>
      {link ? <OrderLinkResult link={link} onDone={onDone} /> : <OrderLinkForm {...making} onMade={setLink} />}
    </>
  )
}
