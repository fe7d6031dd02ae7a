import type { StoreSettings } from '@/data/settings/settings-defaults'
import { taxLabel } from '@/data/settings/tax-label'
import { round2 } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'
import { amountRow, amountUnlessZero, minusRow, textRule, toTextLines } from '@/ui/share/text-rows'
import { countText } from '@/ui/table/labels'
import type { Cart, CartTotals } from '../cart/figures'

/** What a customer is going to order, as a text of 32 columns. */
export const orderSummaryLines = ({ lines }: Pick<Cart, 'lines'>, totals: CartTotals, settings?: StoreSettings) =>
  toTextLines([
    'ORDER SUMMARY',
    textRule,
    ...lines.flatMap(({ name, variant_name, quantity, price }) => [
      variant_name ? `${name} / ${variant_name}` : name,
      amountRow(`  ${countText(quantity)} x ${formatExactCurrency(price)}`, round2(price * quantity)),
    ]),
    lines.length === 0 ? '(no items in cart)' : '',
    textRule,
    amountRow('Subtotal', totals.subtotal),
    minusRow('Discount', totals.discount),
    amountUnlessZero(taxLabel(totals, settings, 'Tax / VAT'), totals.tax),
    amountUnlessZero('Shipping', totals.shipping),
    amountRow('Total', totals.total),
  ])
