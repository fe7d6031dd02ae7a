import { unverifiedOf } from '@/data/orders/order-figures'
import type { Order } from '@/data/orders/orders'
import { buyerOf } from '@/data/orders/recipient'
import { documentStoreName } from '@/data/settings/settings'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { taxLabel } from '@/data/settings/tax-label'
import { type Amount, toNumber } from '@/lib/money'
import { isOwed } from '@/payments/payment-lines'
import { balanceLine } from '@/printing/documents/balance-line'
import { formatDate, formatDateTime, formatExactCurrency } from '@/ui/format'
import { countText } from '@/ui/table/labels'

const row = (left: string, right: string) => left.padEnd(22) + right.padStart(12)
const rule = '-'.repeat(34)

const amount = (label: string, value: Amount) => row(label, formatExactCurrency(value))
const unlessZero = (label: string, value: Amount) => (toNumber(value) ? amount(label, value) : '')

interface InvoiceText {
  order: Order
  paid: string
  due: string
  settings?: StoreSettings
  url?: string
}

/** An invoice as plain text, 34 columns wide, to be shared in a message. */
export const invoiceTextLines = ({ order, paid, due, settings, url }: InvoiceText) =>
  [
    documentStoreName(settings),
    `Invoice ${order.order_number}`,
    order.created_at && formatDateTime(order.created_at),
    buyerOf(order).name && `Bill to: ${buyerOf(order).name}`,
    rule,
    ...order.items.flatMap(({ name, quantity, price, total }) => [
      name,
      amount(`  ${countText(quantity)} x ${formatExactCurrency(price)}`, total),
    ]),
    rule,
    amount('Subtotal', order.subtotal),
    unlessZero('Discount', -toNumber(order.discount)),
    unlessZero('Shipping', order.shipping),
    unlessZero(taxLabel(order, settings), order.tax),
    amount('Total', order.total),
    unlessZero('Returned', -toNumber(order.returned)),
    amount('Paid', paid),
    unlessZero('Awaiting verification', unverifiedOf(order)),
    amount(...balanceLine(order, paid, due)),
    isOwed(due) && order.due_date && row('To be paid by', formatDate(order.due_date)),
    url,
  ].filter((line) => !!line) as string[]
