/*
 * Lists one payment link's amount, status, customer and dates in a sheet. Status and gateway are
 * worded by the helpers the table uses, so both tell the same.
 */
import type { PaymentLink } from '@/data/payments/payment-links'
import { Money } from '@/ui/figures/money'
import { formatDate, formatPhone } from '@/ui/format'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { LinkStatusBadge, linkGatewayLabel } from './payment-link-status'

interface PaymentLinkDetailsProps extends OverlayProps {
  /**
   * Absent until a link has been opened; the sheet is then rendered without rows.
   */
  link?: PaymentLink
}

/**
 * Everything but the link goes on to the sheet untouched, so opening and closing stay with the
 * parent.
 */
export const PaymentLinkDetails = ({ link, ...sheet }: PaymentLinkDetailsProps) => (
  <DetailSheet {...sheet} title="Payment link detail" description={link?.payable?.label}>
    {link && (
      <>
        <DetailRow label="Amount" value={<Money value={link.amount} />} />
        <DetailRow label="Status" value={<LinkStatusBadge link={link} />} />
        <DetailRow label="Gateway" value={linkGatewayLabel(link.gateway)} />
        <DetailRow label="Customer phone" value={link.customer_phone && formatPhone(link.customer_phone)} />
        <DetailRow label="Customer email" value={link.customer_email} />
        <DetailRow label="Expires" value={formatDate(link.expires_at)} />
        <DetailRow label="Sent" value={formatDate(link.sent_at)} />
        <DetailRow label="Paid" value={formatDate(link.paid_at)} />
      </>
    )}
  </DetailSheet>
)
