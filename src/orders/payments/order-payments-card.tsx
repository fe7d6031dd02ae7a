import { Link2, type LucideIcon, Plus } from 'lucide-react'
import { useState } from 'react'
import { TillNote } from '@/books/entries/till-note'
import { overpaidOf, unpaidOf } from '@/data/orders/order-figures'
import type { Order, OrderPayment } from '@/data/orders/orders'
import { buyerOf } from '@/data/orders/recipient'
import { type PaymentLink, usePaymentLinks } from '@/data/payments/payment-links'
import { useCan } from '@/lib/me'
import { FigureCell, FigureRow } from '@/orders/cards/figure-cell'
import { isOwing } from '@/orders/order-facts'
import { isOwed } from '@/payments/payment-lines'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { TextLink } from '@/ui/base/text-link'
import { formatDate, formatExactCurrency, paymentMethodLabel } from '@/ui/format'
import { OnDemand } from '@/ui/overlay/on-demand'
import { OwedNotes } from './owed-notes'
import { isOpenLink, PaymentLinkRow } from './payment-link-row'
import { PaymentStatus, paidText } from './payment-status'

interface OrderPaymentsCardProps {
  order: Order
  /** As the server computes them now. */
  due: string
  paid: string
  readOnly?: boolean
}

/** How the rest of the money will come in, as far as that is known. */
function dueNote({ due_date, fulfillment_type }: Order, due: string, links: PaymentLink[]) {
  if (!isOwing({ due })) return undefined
  if (due_date) return `On credit · due ${formatDate(due_date)}`
  if (links.some(isOpenLink)) return 'Payment link sent'
  return fulfillment_type === 'delivery' ? 'Cash on delivery' : undefined
}

const loadDetails = () => import('./payment-details-dialog')

export function OrderPaymentsCard({ order, due, paid, readOnly = false }: OrderPaymentsCardProps) {
  const [shown, setShown] = useState<OrderPayment>()
  const [isShown, setIsShown] = useState(false)
  const links = usePaymentLinks({ payable_type: 'order', payable_id: order.id }).data?.data ?? []
  return (
    <Card>
      <CardHeader className="flex-wrap">
        <CardTitle>Payments</CardTitle>
        {!readOnly && (
          <div className="flex flex-wrap gap-2">
            <PaymentLinkAction order={order} due={due} />
            <Can ability="sales.orders.update">
              <AddPayment order={order} due={due} />
            </Can>
          </div>
        )}
      </CardHeader>
      <FigureRow>
        <FigureCell label="Total">{formatExactCurrency(order.total)}</FigureCell>
        <FigureCell label="Paid" tone="in">
          {formatExactCurrency(paid)}
        </FigureCell>
        <FigureCell label="Due" tone="due" note={dueNote(order, due, links)}>
          {formatExactCurrency(due)}
        </FigureCell>
      </FigureRow>
      <Overpaid amount={overpaidOf({ ...order, paid })} />
      <Overcollected amount={order.overcollected} />
      {order.payments.length === 0 && (
        <EmptyState
          title="No payments yet"
          description="Record a payment or share a payment link to collect."
          className="border-0 py-8"
        />
      )}
      <ul className="divide-y">
        {order.payments.map((payment) => (
          <li key={payment.id}>
            <PaymentRow
              payment={payment}
              onOpen={() => {
                setShown(payment)
                setIsShown(true)
              }}
            />
          </li>
        ))}
      </ul>
      {links.length > 0 && (
        <section className="border-t">
          <h3 className="px-4 pt-3 text-table text-muted-text">Payment links</h3>
          <ul className="divide-y">
            {links.map((link) => (
              <PaymentLinkRow key={link.id} link={link} />
            ))}
          </ul>
        </section>
      )}
      <OnDemand load={loadDetails} open={isShown} onOpenChange={setIsShown} payment={shown} />
    </Card>
  )
}

/** What came back had been paid for, or an order was cancelled. */
function Overpaid({ amount }: { amount: number }) {
  const can = useCan()
  if (!isOwed(amount)) return null
  return (
    <p className="border-b px-4 py-2.5 text-table text-warning-strong">
      {formatExactCurrency(amount)} was paid too much.{' '}
      {can('accounting.view') ? (
        <>
          Give it back under <TextLink href="/dashboard/accounting/parties">Parties</TextLink>.
        </>
      ) : (
        <>
          Give it back, and have it written down under Parties. <TillNote kind="expense" />
        </>
      )}
    </p>
  )
}

/** Somebody paid the shop while the parcel was on its way, or goods came back before its courier has paid out. */
const Overcollected = ({ amount }: { amount?: string }) =>
  isOwed(amount) && (
    <p className="border-b px-4 py-2.5 text-table text-warning-strong">
      The courier has collected {formatExactCurrency(amount)} too much. You owe it to the customer: give it back once
      the courier has paid it out to you.
    </p>
  )

const PaymentRow = ({ payment, onOpen }: { payment: OrderPayment; onOpen: () => void }) => (
  <button
    type="button"
    onClick={onOpen}
    className="flex w-full items-center gap-3 px-4 py-2.5 text-start hover:bg-hover max-sm:flex-wrap max-sm:gap-y-1"
  >
    <span className="grid min-w-0 flex-1 max-sm:basis-24">
      <span className="truncate font-medium text-heading">{paymentMethodLabel(payment.method)}</span>
      <span className="text-small text-muted-text">{formatDate(payment.paid_at)}</span>
    </span>
    <PaymentStatus status={payment.status} />
    <span className="min-w-24 text-end font-semibold text-heading tabular-nums max-sm:ml-auto max-sm:min-w-16">
      {paidText(payment)}
    </span>
  </button>
)

interface CollectButtonProps {
  label: string
  icon: LucideIcon
  variant?: ButtonProps['variant']
  due: string
  onClick: () => void
}

/** Begins to collect what is owed. */
function CollectButton({ label, icon: Icon, variant, due, onClick }: CollectButtonProps) {
  const isPaid = !isOwing({ due })
  return (
    <Button
      variant={variant}
      size="sm"
      title={isPaid ? 'Order is fully paid' : undefined}
      disabled={isPaid}
      onClick={onClick}
    >
      <Icon aria-hidden />
      {label}
    </Button>
  )
}

const loadAddPayment = () => import('@/orders/dialogs/add-payment-modal')

function AddPayment({ order: { id, payments }, due }: { order: Order; due: string }) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <CollectButton label="Add payment" icon={Plus} due={due} onClick={() => setOpen(true)} />
      <OnDemand load={loadAddPayment} open={open} onOpenChange={setOpen} orderId={id} due={due} payments={payments} />
    </>
  )
}

const loadPaymentLink = () => import('@/payments/payment-link-dialog')

function PaymentLinkAction({ order, due }: { order: Order; due: string }) {
  const [open, setOpen] = useState(false)
  return (
    <>
      <CollectButton label="Payment link" icon={Link2} variant="outline" due={due} onClick={() => setOpen(true)} />
      <OnDemand
        load={loadPaymentLink}
        open={open}
        onOpenChange={setOpen}
        payableType="order"
        payableId={order.id}
        due={due}
        amount={unpaidOf({ ...order, due })}
        note={<OwedNotes {...order} due={due} />}
        title="Order payment link"
        defaultPhone={buyerOf(order).phone}
        defaultEmail={buyerOf(order).email}
      />
    </>
  )
}
