import type { Product } from '@/data/catalogue/products'
import type { PurchaseOrderInput } from '@/data/inventory/purchase-orders'
import { type Amount, round2, sumMoney, toNumber } from '@/lib/money'
import { amountText } from '@/ui/field-texts'
import { isBarcode } from '@/ui/scan/barcode'

/** A line of an order as it is written. Texts are empty while nothing is typed or chosen. */
export interface PurchaseLine {
  key: string
  product: Product | null
  variant_id: string
  quantity: string
  /** Null: what the product, or its variant, costs by the catalogue. */
  unit_cost: string | null
  expiry_date: string
}

export const newLine = (product: Product | null = null): PurchaseLine => ({
  key: crypto.randomUUID(),
  product,
  variant_id: '',
  quantity: '1',
  unit_cost: null,
  expiry_date: '',
})

const FIELDS = ['key', 'variant_id', 'quantity', 'unit_cost', 'expiry_date'] as const

/** Forms hand over copies of all lines at every keystroke. */
export const isSameLine = (a: PurchaseLine, b: PurchaseLine) =>
  a.product?.id === b.product?.id && FIELDS.every((field) => a[field] === b[field])

/** The lines of one product stand together, where its first one does. Those without a product stand alone. */
export function groupLines(lines: PurchaseLine[]): PurchaseLine[][] {
  const groups = new Map<unknown, PurchaseLine[]>()
  for (const line of lines) {
    const key = line.product?.id ?? line.key
    groups.set(key, [...(groups.get(key) ?? []), line])
  }
  return [...groups.values()]
}

/** The unit cost as its field shows it. */
export function costOf({ product, variant_id, unit_cost }: PurchaseLine) {
  if (unit_cost !== null) return unit_cost
  const variant = product?.variants.find(({ id }) => String(id) === variant_id)
  if (!product || (product.variants.length > 0 && !variant)) return ''
  return amountText(variant?.cost_price ?? product.cost_price)
}

export const totalOf = (line: PurchaseLine) =>
  isBarcode(line.quantity) ? 0 : round2(toNumber(line.quantity) * toNumber(costOf(line)))

/** A variable product comes in as one of its variants, never as itself. */
export const lacksVariant = ({ product, variant_id }: PurchaseLine) => !variant_id && Boolean(product?.variants.length)

export interface Charges {
  discount: Amount
  tax: Amount
  shipping: Amount
}

export function purchaseTotals(items: PurchaseLine[], { discount, tax, shipping }: Charges) {
  const subtotal = sumMoney(items.map(totalOf))
  return { subtotal, total: Math.max(0, round2(subtotal - toNumber(discount) + toNumber(tax) + toNumber(shipping))) }
}

export const toItem = (line: PurchaseLine): PurchaseOrderInput['items'][number] => ({
  product_id: line.product?.id ?? 0,
  product_variant_id: Number(line.variant_id) || null,
  quantity: toNumber(line.quantity),
  unit_cost: toNumber(costOf(line)),
  expiry_date: line.expiry_date || null,
})
