import type { SaleReceipt } from '@/data/counter-receipt'
import { isTaxIncluded } from '@/data/order-figures'
import { type Amount, formatDateTime, formatExactCurrency, paymentMethodLabel, toNumber } from '@/ui/format'

const row = (left: string, right: string) => left.padEnd(20) + right.padStart(12)
const rule = '-'.repeat(32)

const amount = (label: string, value: Amount) => row(label, formatExactCurrency(value))
const unlessZero = (label: string, value: Amount) => (toNumber(value) > 0 ? amount(label, value) : '')

/** A receipt as plain text, 32 columns wide, to be shared in a message. */
export function receiptTextLines(
  receipt: SaleReceipt,
  heading: string,
  footer?: string | null,
  date = new Date(),
): string[] {
  const lines = [
    heading,
    receipt.order_number,
    formatDateTime(date),
    rule,
    ...receipt.items.flatMap(({ name, quantity, price, total }) => [
      name,
      amount(`  ${quantity} x ${formatExactCurrency(price)}`, total),
    ]),
    rule,
    amount('Subtotal', receipt.subtotal),
    toNumber(receipt.discount) > 0 ? row('Discount', `-${formatExactCurrency(receipt.discount)}`) : '',
    unlessZero(isTaxIncluded(receipt) ? 'Tax / VAT (included)' : 'Tax / VAT', receipt.tax),
    unlessZero('Shipping', receipt.shipping),
    amount('Total', receipt.total),
    rule,
    ...receipt.payments.map((payment) => amount(paymentMethodLabel(payment.method), payment.amount)),
    amount('Paid', receipt.paid),
    unlessZero('Balance due', receipt.due),
    unlessZero('Change', receipt.change),
    rule,
    footer ?? '',
  ]
  return lines.filter(Boolean).flatMap((line) => line.split(/\r?\n/))
}
