import type { SaleReceipt } from '@/data/counter/counter-receipt'
import { documentStoreName } from '@/data/settings/settings'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { taxLabel } from '@/data/settings/tax-label'
import { now } from '@/lib/clock'
import { toNumber } from '@/lib/money'
import { formatDate, formatDateTime, formatExactCurrency, paymentMethodLabel } from '@/ui/format'
import { countText } from '@/ui/table/labels'
import { amountRow, amountUnlessZero, minusRow, textRow, textRule, toTextLines } from './text-rows'

/** A receipt as plain text, 32 columns wide, to be shared in a message. */
export function receiptTextLines(receipt: SaleReceipt, settings?: StoreSettings, date = now()): string[] {
  return toTextLines([
    documentStoreName(settings),
    receipt.order_number,
    formatDateTime(date),
    textRule,
    ...receipt.items.flatMap(({ name, quantity, price, total }) => [
      name,
      amountRow(`  ${countText(quantity)} x ${formatExactCurrency(price)}`, total),
    ]),
    textRule,
    amountRow('Subtotal', receipt.subtotal),
    minusRow('Discount', receipt.discount),
    amountUnlessZero(taxLabel(receipt, settings, 'Tax / VAT'), receipt.tax),
    amountUnlessZero('Shipping', receipt.shipping),
    amountRow('Total', receipt.total),
    textRule,
    ...receipt.payments.map((payment) => amountRow(paymentMethodLabel(payment.method), payment.amount)),
    minusRow('Returned', receipt.returned),
    amountRow('Paid', receipt.paid),
    amountUnlessZero('Awaiting verification', receipt.unverified),
    amountUnlessZero('Balance due', receipt.due),
    toNumber(receipt.due) > 0 && receipt.due_date ? textRow('To be paid by', formatDate(receipt.due_date)) : '',
    amountUnlessZero('Owed to you', receipt.credit),
    amountUnlessZero('Change', receipt.change),
    textRule,
    settings?.receipt_footer_text ?? '',
  ])
}
