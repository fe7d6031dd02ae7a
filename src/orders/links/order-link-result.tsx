/*
 * Shows a finished link with its receipt slip, the ways to share it, and a note of how it was
 * sent. The note is left out when sentBy is empty, whether nothing was chosen or sending failed.
 */
import { Button } from '@/ui/base/button'
import { DialogFooter } from '@/ui/overlay/dialog'
import { ReceiptSlip } from '@/ui/scan/receipt-slip'
import { ShareActions } from '@/ui/share/share-actions'
import type { MadeOrderLink } from './order-link-form'

/**
 * The words for each channel within the sentence; both together read "Sent via SMS and email." A
 * further channel needs its entry here.
 */
const CHANNELS = { sms: 'SMS', email: 'email' }

/** The link, ready to be handed to the customer in any other way. */
export const OrderLinkResult = ({ link, onDone }: { link: MadeOrderLink; onDone: () => void }) => (
  <>
    <ReceiptSlip lines={link.lines} />
    <p className="rounded-control border bg-muted px-3 py-2 text-table break-all text-heading">{link.url}</p>
    <ShareActions
      lines={[...link.lines, '', 'Complete your order & delivery address:', link.url]}
      url={link.url}
      filename="order-link"
      title="Order link"
      whatsappPhone={link.phone || undefined}
    />
    {link.sentBy.length > 0 && (
      <p role="status" className="text-table font-medium text-success-strong">
        Sent via {link.sentBy.map((channel) => CHANNELS[channel]).join(' and ')}.
      </p>
    )}
    <DialogFooter>
      <Button onClick={onDone}>Done</Button>
    </DialogFooter>
  </>
)
