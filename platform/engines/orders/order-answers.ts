import type { Order, OrderRow } from '@/data/orders/orders'
import type { Call } from '../../core/call'
import { money } from '../../core/money'
import type { Shop } from '../../core/world'
import { customers, defaultAddress } from '../../records/customers'
import { dispatchError } from '../../records/delivery'
import { getLocation } from '../../records/locations'
import { duesOf, type OrderRecord, originalOf } from '../../records/orders'
import { overcollected } from '../delivery/courier-cash'

/** Where the platform itself can be reached. */
export const siteOf = ({ request }: Pick<Call, 'request'>) => new URL(request.url).origin

/** What can be opened without signing in: an order, the checkout of a held cart, or the proof of a payment. */
export const publicAddress = (site: string, page: 'orders' | 'checkouts' | 'proofs', token: string) =>
  `${site}/api/v1/public/${page}/${token}`

/** A customer's page about an order: the same unguessable address each time. */
export function orderPage(site: string, order: OrderRecord) {
  order.share_token ??= crypto.randomUUID()
  return publicAddress(site, 'orders', order.share_token)
}

function customerOf(shop: Shop, order: OrderRecord): Order['customer'] {
  const customer = customers(shop).get(order.customer_id)
  if (!customer) return null
  const { id, name, phone, email } = customer
  return { id, name, phone, email, default_address: defaultAddress(customer) }
}

/** Whose name an order goes by in short lists: its customer's, else that of whoever gets it. */
export function buyerOf(shop: Shop, { customer_id, recipient_name }: OrderRecord) {
  const name = customers(shop).get(customer_id)?.name ?? recipient_name
  return name ? { name } : null
}

function placedBy(shop: Shop, { credited_to_id, placed_by_id }: OrderRecord): Order['placed_by'] {
  const user = shop.world.users.get(credited_to_id ?? placed_by_id)
  return user ? { user_id: user.id, name: user.name, overridden: credited_to_id !== null } : null
}

function duplicateOf(shop: Shop, order: OrderRecord) {
  const original = originalOf(shop, order)
  return original && { id: original.id, order_number: original.order_number }
}

/** What only the platform knows. */
const PRIVATE = [
  'channel',
  'is_wholesale',
  'warehouse_id',
  'pos_session_id',
  'sale_key',
  'manual_discount',
  'discount_percent',
  'replaces_label',
  'coupon_discount',
  'label_discount',
  'labels',
  'coupon',
  'delivery_charge',
  'is_charge_typed',
  'tax_is_manual',
  'tax_rule',
  'stock',
  'shelf',
  'booked',
  'is_by_hand',
  'withdrawn',
  'change',
  'placed_by_id',
  'credited_to_id',
  'duplicate_of_id',
  'share_token',
  'checkout',
  'events',
] as const satisfies (keyof OrderRecord)[]

const omit = <T extends object, Name extends keyof T>(record: T, names: readonly Name[]) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => !names.includes(name as Name))) as Omit<T, Name>

/** An order with its people and places. */
export const showOrder = (shop: Shop, order: OrderRecord, site = ''): Order => ({
  ...omit(order, PRIVATE),
  ...duesOf(order),
  is_held: order.is_held && order.status !== 'cancelled',
  overcollected: money(overcollected(shop, order)),
  dispatch_error: dispatchError(shop, order),
  items: order.items.map((item) => omit(item, ['cost'])),
  payments: order.payments.map((payment) => omit(payment, ['payment_method_id', 'is_booked', 'till_id'])),
  customer: customerOf(shop, order),
  location: getLocation(order.location_id),
  placed_by: placedBy(shop, order),
  order_link_url: order.checkout && publicAddress(site, 'checkouts', order.checkout.token),
  is_possible_duplicate: originalOf(shop, order) !== null,
  duplicate_of: duplicateOf(shop, order),
})

/** An order in a list, which carries its lines only on request. */
export function showRow(shop: Shop, order: OrderRecord, site: string, withItems: boolean): OrderRow {
  const { items, ...row } = showOrder(shop, order, site)
  return withItems ? { ...row, items } : row
}
