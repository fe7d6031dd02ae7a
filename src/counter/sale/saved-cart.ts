import type { PosProduct } from '@/data/counter/counter-products'
import type { SavedCart } from '@/data/counter/registers'
import type { Customer } from '@/data/customers/customers'
import { toMoney, toNumber } from '@/lib/money'
import { idOrNull } from '@/ui/field-texts'
import { type CartFigures, cartFigures, type TaxRules } from '../cart/figures'
import { linesFromSavedCart, toSessionCartItem } from '../cart/lines'
import { newSale, type Sale } from './sale'

export const discountPercentOf = ({ adjustments: { discount, discountMode } }: Sale) =>
  (discountMode === 'percent' && discount) || undefined

/** The cart as the till keeps it on the server. An empty one is no sale yet. */
export const savedCartOf = (
  sale: Sale,
  { manualDiscount, totals }: CartFigures,
  warehouseId?: number,
  saleKey?: string,
): SavedCart => ({
  customer_id: idOrNull(sale.customer),
  fulfillment: sale.fulfillment,
  warehouse_id: warehouseId ?? null,
  discount: toMoney(manualDiscount),
  discount_percent: discountPercentOf(sale),
  tax: toMoney(totals.tax),
  tax_is_manual: sale.isTaxManual,
  shipping: toMoney(sale.adjustments.shipping),
  coupon_code: (sale.coupon?.valid && sale.coupon.coupon?.code) || null,
  items: sale.lines.map(toSessionCartItem),
  address: sale.address ?? undefined,
  location: sale.location ?? undefined,
  remark: sale.remark || undefined,
  sale_key: sale.lines.length > 0 ? saleKey : undefined,
})

/** A saved amount as it would have been typed. */
const typed = (amount: string) => (toNumber(amount) ? String(toNumber(amount)) : '')

/** A saved cart holds what the tax came to, not who decided on it: the cashier did if the shop's rules give another. */
function isTaxTyped(cart: Sale, saved: SavedCart, rules: TaxRules, customer?: Customer | null) {
  if (!rules.tax_enabled) return toNumber(saved.tax) > 0
  if (rules.tax_mode === 'product' || saved.coupon_code) return false
  return toMoney(cartFigures(cart, rules, customer?.labels).totals.tax) !== toMoney(saved.tax)
}

/** What a saved cart names, as it is today. */
export interface SavedCartRecords {
  /** Null once they were deleted, absent where they could not be read. */
  customer?: Customer | null
  products?: PosProduct[]
}

/** A new sale with the contents of a saved cart at today's prices, without a customer who was deleted meanwhile. */
export function restoreCart(saved: SavedCart, rules: TaxRules, { customer, products }: SavedCartRecords = {}): Sale {
  const cart: Sale = {
    ...newSale(saved.fulfillment),
    lines: linesFromSavedCart(saved),
    adjustments: {
      discount: saved.discount_percent || typed(saved.discount),
      discountMode: saved.discount_percent ? 'percent' : 'flat',
      tax: typed(saved.tax),
      taxMode: 'flat',
      shipping: typed(saved.shipping),
    },
    customer: saved.customer_id && customer !== null ? String(saved.customer_id) : '',
    address: saved.address ?? null,
    location: saved.location ?? null,
    remark: saved.remark ?? '',
  }
  // The saved tax was worked out at the saved prices.
  const isTaxManual = saved.tax_is_manual ?? isTaxTyped(cart, saved, rules, customer)
  return { ...cart, isTaxManual, lines: linesFromSavedCart(saved, products) }
}
