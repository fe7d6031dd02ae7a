import { type Product, priceOf } from '@/data/catalogue/products'
import type { Order, OrderChanges, OrderItem } from '@/data/orders/orders'
import { sumMoney, toMoney, toNumber } from '@/lib/money'
import { formatExactCurrency } from '@/ui/format'

/** The rules of the items editor: what an order becomes while it is being changed, before the server has its say. */

/** A line without an id was added here. */
export type DraftLine = Omit<OrderItem, 'id' | 'total'> & { id?: number }

export interface OrderDraft {
  lines: DraftLine[]
  /** What is taken off by hand, beside the coupon. */
  discount: string
  tax: string
}

export interface AppliedCoupon {
  code: string
  discount: string
}

type Stored = Pick<Order, 'items' | 'discount' | 'shipping' | 'tax' | 'subtotal' | 'total'>

/** Quantities may arrive as text, to which a press of "+" would append. */
const toLine = ({ total: _, ...line }: OrderItem): DraftLine => ({ ...line, quantity: toNumber(line.quantity) })

export const draftOf = (order: Stored, coupon: AppliedCoupon | null): OrderDraft => ({
  lines: order.items.map(toLine),
  discount: toMoney(toNumber(order.discount) - toNumber(coupon?.discount)),
  tax: toMoney(order.tax),
})

export const isChanged = (draft: OrderDraft, stored: OrderDraft) =>
  draft.discount !== stored.discount ||
  draft.tax !== stored.tax ||
  JSON.stringify(draft.lines) !== JSON.stringify(stored.lines)

export const lineTotal = ({ price, quantity }: DraftLine) => toNumber(price) * quantity

export const unitSaving = ({ original_price, price }: DraftLine) =>
  original_price === null ? 0 : Math.max(0, toNumber(original_price) - toNumber(price))

/** One more of a product that is on the order already, else a new line at the price that holds today. */
export function addProduct(lines: DraftLine[], product: Product): DraftLine[] {
  const present = lines.find((line) => line.product_id === product.id && line.product_variant_id === null)
  if (present) return setQuantity(lines, present, present.quantity + 1)
  return [
    ...lines,
    {
      product_id: product.id,
      product_variant_id: null,
      name: product.name,
      sku: product.sku || null,
      price: priceOf(product),
      original_price: product.price,
      quantity: 1,
      is_wholesale: false,
    },
  ]
}

/** A line leaves only by its remove button, so a quantity below 1 changes nothing. */
export const setQuantity = (lines: DraftLine[], target: DraftLine, quantity: number) =>
  quantity < 1 ? lines : lines.map((line) => (line === target ? { ...line, quantity } : line))

/** Tax may be contained in the prices; the stored total tells. */
const taxIsAdded = (order: Stored) => {
  const withoutTax = toNumber(order.subtotal) - toNumber(order.discount) + toNumber(order.shipping)
  return Math.abs(toNumber(order.total) - withoutTax) > 0.005
}

export function draftTotals(draft: OrderDraft, order: Stored, coupon: AppliedCoupon | null) {
  const subtotal = sumMoney(draft.lines.map(lineTotal))
  const taxCounts = draft.tax !== toMoney(order.tax) || taxIsAdded(order)
  const total =
    subtotal -
    toNumber(draft.discount) -
    toNumber(coupon?.discount) +
    toNumber(order.shipping) +
    (taxCounts ? toNumber(draft.tax) : 0)
  return {
    subtotal,
    savings: sumMoney(draft.lines.map((line) => unitSaving(line) * line.quantity)),
    total: Math.max(0, total),
  }
}

/** Why a typed discount can't be saved. One that the server has worked out is its own business. */
export function discountProblem(draft: OrderDraft, stored: OrderDraft, { shipping }: Stored) {
  const most = sumMoney([...draft.lines.map(lineTotal), shipping])
  if (draft.discount === stored.discount || toNumber(draft.discount) <= most) return
  return `At most ${formatExactCurrency(most)} can be taken off: what goods and delivery come to.`
}

/** What the server is sent. The tax goes along only when it was typed. */
export const draftChanges = (draft: OrderDraft, stored: OrderDraft, coupon: AppliedCoupon | null): OrderChanges => ({
  items: draft.lines.map(({ id, original_price: _, returned: __, price, ...line }) => ({
    id: id ?? null,
    ...line,
    price: toNumber(price),
  })),
  discount: toNumber(draft.discount) + toNumber(coupon?.discount),
  ...(draft.tax !== stored.tax && { tax: toNumber(draft.tax), tax_is_manual: true }),
})
