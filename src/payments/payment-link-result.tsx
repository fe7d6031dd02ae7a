import { MessageCircle, Send } from 'lucide-react'
import { type PaymentLink, useSendPaymentLink } from '@/data/payments/payment-links'
import { browser } from '@/lib/browser'
import { Button } from '@/ui/base/button'
import { formatExactCurrency } from '@/ui/format'
import { DialogFooter } from '@/ui/overlay/dialog'
import { ReceiptSlip } from '@/ui/scan/receipt-slip'
import { ShareActions } from '@/ui/share/share-actions'

interface PaymentLinkResultProps {
  title: string
  link: PaymentLink
  phone: string
  onDone: () => void
}

/** A payment link, with every way to bring it to the customer. */
export function PaymentLinkResult({ title, link, phone, onDone }: PaymentLinkResultProps) {
  const send = useSendPaymentLink({ done: 'Payment link sent to customer', failed: 'Failed to send payment link' })
  const url = link.public_url
  const address = encodeURIComponent(url)
  return (
    <>
      <ReceiptSlip lines={linesOf(title, link)} />
      <p className="rounded-control border bg-muted px-3 py-2 text-table break-all text-heading">{url}</p>
      <ShareActions
        lines={linesOf(title, link)}
        url={url}
        filename="payment-link"
        title={title}
        whatsappPhone={phone || undefined}
      >
        <Button size="sm" loading={send.isResting} onClick={() => send.mutate(link.id)}>
          {!send.isResting && <Send aria-hidden />}
          Send to customer
        </Button>
      </ShareActions>
      <div className="flex flex-wrap gap-2">
        <Button variant="outline" size="sm" onClick={() => browser.open(`fb-messenger://share?link=${address}`)}>
          <MessageCircle aria-hidden />
          Messenger
        </Button>
        <Button
          variant="outline"
          size="sm"
          onClick={() =>
            browser.open(`https://t.me/share/url?url=${address}&text=${encodeURIComponent('Payment link')}`)
          }
        >
          <Send aria-hidden />
          Telegram
        </Button>
      </div>
      {link.sent_at && <p className="text-table font-medium text-success-strong">Sent to the customer.</p>}
      <DialogFooter>
        <Button variant="outline" onClick={onDone}>
          Done
        </Button>
      </DialogFooter>
    </>
  )
}

const linesOf = (title: string, { amount, public_url }: PaymentLink) => [
  title,
  '',
  `Amount: ${formatExactCurrency(amount)}`,
  '',
  'Pay here:',
  public_url,
]
