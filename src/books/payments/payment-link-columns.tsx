/*
 * Builds the table columns for payment links, including the actions at the end of each row. The
 * caller's show opens a panel for a link: viewing, marking as paid and cancelling all pass through
 * it, while sending is done here by a mutation. Status and gateway go through shared label
 * functions, so that screen and export agree.
 */
import { CircleCheck, CircleX, Eye, Send } from 'lucide-react'
import { type PaymentLink, useSendPaymentLink } from '@/data/payments/payment-links'
import { DropdownMenuItem, DropdownMenuSeparator } from '@/ui/base/dropdown-menu'
import { RowLink } from '@/ui/base/row-link'
import { Money } from '@/ui/figures/money'
import { formatDate, formatPhone } from '@/ui/format'
import { CopyLinkButton } from '@/ui/share/copy-link-button'
import { actionsColumn, moneyColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MoreActions, RowAction, RowActions } from '@/ui/table/row-actions'
import { LinkStatusBadge, linkGatewayLabel, linkStatusLabel } from './payment-link-status'

/**
 * The parent renders an overlay for each of these names; a new one needs its overlay there as
 * well.
 */
export type LinkPanel = 'view' | 'paid' | 'cancel'

type ShowLink = (panel: LinkPanel, link: PaymentLink) => void

/**
 * On narrow screens the amount moves beside the payable's label, because the amount column is
 * marked to be hidden in mobile cards.
 */
export const paymentLinkColumns = (isNarrow: boolean, show: ShowLink): Column<PaymentLink>[] => [
  {
    id: 'payable',
    header: 'Payable',
    cell: (link) => (
      <div className="grid">
        <div className="flex items-center justify-between gap-2">
          <RowLink onClick={() => show('view', link)}>{link.payable?.label ?? '—'}</RowLink>
          {isNarrow && <Money value={link.amount} className="font-semibold" />}
        </div>
        <span className="text-small font-normal text-muted-text">
          {link.payable?.type ?? link.payable_type} · <Money value={link.payable?.total} /> total
        </span>
      </div>
    ),
    meta: { exportValue: ({ payable }) => payable?.label },
  },
  moneyColumn('amount', 'Amount', { meta: { hideInMobileCard: true } }),
  {
    id: 'gateway',
    header: 'Gateway',
    cell: ({ gateway }) => <span className={gateway ? undefined : 'text-muted-text'}>{linkGatewayLabel(gateway)}</span>,
    meta: { exportValue: ({ gateway }) => linkGatewayLabel(gateway) },
  },
  {
    id: 'customer',
    header: 'Customer',
    // The phone wins over the email, and || rather than ?? lets an empty email end in the dash
    // too.
    accessorFn: ({ customer_phone, customer_email }) =>
      customer_phone ? formatPhone(customer_phone) : customer_email || '—',
    className: 'max-w-48 truncate',
  },
  {
    id: 'status',
    header: 'Status',
    // Cell and export both take the whole link, since is_expired can override the status.
    cell: (link) => <LinkStatusBadge link={link} />,
    meta: { exportValue: linkStatusLabel },
  },
  { accessorKey: 'created_at', header: 'Created', cell: ({ created_at }) => formatDate(created_at) },
  actionsColumn((link) => <LinkActions link={link} show={show} />),
]

function LinkActions({ link, show }: { link: PaymentLink; show: ShowLink }) {
  // This hook is why the actions are a component of their own: a cell function is no place to call
  // one.
  const send = useSendPaymentLink()
  // Sending, marking and cancelling are offered only on an open link: a 'sent' one past its time
  // gets no menu, and neither does one that is paid, cancelled or awaiting verification.
  const isOpen = !link.is_expired && (link.status === 'pending' || link.status === 'sent')
  const name = link.payable?.label
  return (
    <RowActions>
      <RowAction icon={Eye} label="View details" name={name} onPress={() => show('view', link)} />
      <CopyLinkButton value={link.public_url} size="icon-sm" variant="outline" />
      {isOpen && (
        <MoreActions name={name}>
          <DropdownMenuItem disabled={send.isResting} onClick={() => send.mutate(link.id)}>
            <Send aria-hidden />
            Send link
          </DropdownMenuItem>
          <DropdownMenuItem onClick={() => show('paid', link)}>
            <CircleCheck aria-hidden />
            Mark as paid
          </DropdownMenuItem>
          <DropdownMenuSeparator />
          <DropdownMenuItem variant="destructive" onClick={() => show('cancel', link)}>
            <CircleX aria-hidden />
            Cancel link
          </DropdownMenuItem>
        </MoreActions>
      )}
    </RowActions>
  )
}
