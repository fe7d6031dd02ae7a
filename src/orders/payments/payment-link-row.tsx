import { Send } from 'lucide-react'
import { type PaymentLink, useSendPaymentLink } from '@/data/payments/payment-links'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { formatDate, formatExactCurrency } from '@/ui/format'
import { CopyLinkButton } from '@/ui/share/copy-link-button'

const TONES: Partial<Record<PaymentLink['status'], BadgeVariant>> = {
  paid: 'success',
  cancelled: 'destructive',
  expired: 'destructive',
}

/** The customer can still pay by it. */
export const isOpenLink = ({ status, is_expired }: PaymentLink) =>
  !is_expired && (status === 'pending' || status === 'sent')

export function PaymentLinkRow({ link }: { link: PaymentLink }) {
  const send = useSendPaymentLink()
  const status = link.is_expired ? 'expired' : link.status
  return (
    <li className="flex items-center gap-2 px-4 py-2.5">
      <div className="grid min-w-0 flex-1">
        <span className="truncate text-table text-heading">{link.public_url}</span>
        <span className="text-small text-muted-text">
          {formatExactCurrency(link.amount)} · {formatDate(link.created_at)}
        </span>
      </div>
      <Badge variant={TONES[status] ?? 'secondary'}>{status}</Badge>
      <CopyLinkButton value={link.public_url} label="Copy link" size="icon-sm" />
      {isOpenLink(link) && (
        <Button
          variant="ghost"
          size="icon-sm"
          aria-label="Send to customer"
          loading={send.isResting}
          onClick={() => send.mutate(link.id)}
        >
          {!send.isResting && <Send aria-hidden />}
        </Button>
      )}
    </li>
  )
}
