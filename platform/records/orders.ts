import type { CustomerLabel } from '@/data/customers/customer-labels'
import type { OrderLinkChannel } from '@/data/orders/order-links'
import type { Order, OrderItem, OrderPayment, OrderTimelineEvent } from '@/data/orders/orders'
import { cents, money, sum } from '../core/money'
import type { Shop } from '../core/world'
import type { Posting } from './books'
import type { CouponRecord } from './coupons'
import { worthOf } from './order-worth'

type Derived =
  | 'customer'
  | 'location'
  | 'items'
  | 'payments'
  | 'payment_status'
  | 'paid'
  | 'due'
  | 'returned'
  | 'overcollected'
  | 'placed_by'
  | 'order_link_url'
  | 'is_possible_duplicate'
  | 'duplicate_of'

export interface PaymentRecord extends OrderPayment {
  payment_method_id: number | null
  is_booked: boolean
  /** The till whose drawer took the cash. */
  till_id: number | null
}

export interface ItemRecord extends OrderItem {
  /** What one unit cost the shop when it was sold. */
  cost: string
  /** How many units have come back. */
  returned: number
}

/** An order as it is stored; people, places and what follows from the payments are added when it is answered. */
export interface OrderRecord extends Omit<Order, Derived> {
  items: ItemRecord[]
  payments: PaymentRecord[]
  channel: OrderLinkChannel | null
  is_wholesale: boolean
  warehouse_id: number | null
  pos_session_id: number | null
  /** Names the sale that a held cart becomes. */
  sale_key?: string

  /** The parts of `discount`. */
  manual_discount: string
  /** Of a held cart: what it follows from. */
  discount_percent?: string
  /** What was typed stands in place of what a label gives, also to the next customer. */
  replaces_label: boolean
  coupon_discount: string
  label_discount: string
  /** The labels that its customer wore, and the shop's time, when it was placed: later changes don't change its price. */
  labels: WornLabels | null
  /** As it was when it was granted. */
  coupon: CouponRecord | null
  /** What delivery costs before a coupon makes it free. */
  delivery_charge: string
  /** Somebody wrote another one than its place cost, which only orders written in bulk allow. */
  is_charge_typed: boolean
  tax_is_manual: boolean
  /** How it was taxed when it was placed: later settings don't change what its buyer has agreed to. */
  tax_rule: TaxRule | null

  /** What the stock ledger and the books hold for this order. */
  stock: OrderStock[]
  shelf: ShelfChange[]
  booked: BookedSale | null
  /** Its owner kept the books himself when it was placed, or became due: they take it no second time. */
  is_by_hand: boolean
  /** What the books held for it before it was deleted. */
  withdrawn: Posting[]
  /** Change that the buyer may still leave to the shop. */
  change: string

  /** Who placed it, and to whom a manager gave the credit instead. */
  placed_by_id: number | null
  credited_to_id: number | null
  duplicate_of_id: number | null
  /** Held until somebody has verified the buyer: it takes no stock and counts nowhere. */
  is_held: boolean
  /** The secret parts of its public addresses: the customer's page, and the checkout of a held cart. */
  share_token: string | null
  checkout: Checkout | null
  events: OrderTimelineEvent[]
}

export interface TaxRule {
  /** In percent. */
  rate: number
  /** The prices hold the tax already. */
  isIncluded: boolean
}

export interface WornLabels {
  worn: CustomerLabel[]
  at: string
}

/** What goods came to, and what they cost the shop. */
export interface GoodsValue {
  amount: number
  cost: number
}

/** A sale as the books hold it: all that was sold, and what of it came back. */
export interface BookedSale {
  sold: GoodsValue
  returned: GoodsValue
}

/** The checkout link of a held cart. */
export interface Checkout {
  token: string
  requires_online_payment: boolean
  phone: string | null
  email: string | null
  channels: ('sms' | 'email')[]
}

/** The units of one product, or variant, that are promised to an order or taken from the shelf for it. */
export interface OrderStock extends Pick<OrderItem, 'product_id' | 'product_variant_id'> {
  /** Null: the one that the product lies in. */
  warehouse_id: number | null
  reserved: number
  taken: number
}

/**
 * From a moment on, so many units more of an order lie on a shelf than the stock ledger says: they are sold and not sent
 * yet. Below zero, so many less: they are out of the shop and only promised in the ledger.
 */
export interface ShelfChange extends Pick<OrderStock, 'product_id' | 'product_variant_id' | 'warehouse_id'> {
  at: string
  units: number
}

export const orders = (shop: Shop) => shop.table<OrderRecord>('orders', 'This order')

/** What the order list shows: neither held for verification nor archived. */
export const listedOrders = (shop: Shop) => orders(shop).where((order) => !order.is_held && !order.archived_at)

/** Orders that count: those of the list, without its drafts. */
export const placedOrders = (shop: Shop) => listedOrders(shop).filter((order) => order.status !== 'draft')

/** Orders that wait until somebody has verified their buyer. */
export const heldOrders = (shop: Shop) =>
  orders(shop).where((order) => order.is_held && !order.archived_at && order.status !== 'cancelled')

/** The earlier order of which this one looks like a copy. Once that is cancelled or deleted, nothing is sent twice. */
export function originalOf(shop: Shop, { duplicate_of_id }: OrderRecord) {
  const original = orders(shop).get(duplicate_of_id)
  return original && original.status !== 'cancelled' && !original.archived_at ? original : null
}

export const fulfillmentOf = ({ fulfillment_status }: OrderRecord) => fulfillment_status ?? 'unfulfilled'

/** What an order comes to is settled once it is closed. */
export const isClosed = (order: OrderRecord) => order.status === 'completed' || isLost(order)

/** Whether a sale came to nothing. */
export const isLost = ({ status }: OrderRecord) => status === 'cancelled' || status === 'refunded'

/** What follows from an order's payments; those that await verification do not count. */
export function duesOf(order: OrderRecord): Pick<Order, 'paid' | 'due' | 'payment_status' | 'returned'> {
  const paid = sum(order.payments.filter((payment) => payment.status !== 'pending').map((payment) => payment.amount))
  const worth = worthOf(order)
  const due = isLost(order) ? 0 : Math.max(0, cents(worth - paid))
  const paymentStatus = () => {
    if (order.status === 'refunded') return 'refunded'
    if (paid <= 0) return cents(order.total) > 0 ? 'unpaid' : 'paid'
    return paid < worth ? 'partial' : 'paid'
  }
  const returned = money(cents(order.total) - worth)
  return { paid: money(paid), due: money(due), returned, payment_status: paymentStatus() }
}

/** Whether somebody still has to approve a payment, which doesn't count as paid yet. */
export const isBeingChecked = ({ payments }: OrderRecord) => payments.some(({ status }) => status === 'pending')

/** What a customer still has to pay. */
export const owedBy = (shop: Shop, customerId: number) =>
  sum(
    placedOrders(shop)
      .filter((order) => order.customer_id === customerId)
      .map((order) => duesOf(order).due),
  )
