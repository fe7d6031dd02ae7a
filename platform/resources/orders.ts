/*
 * Answers the requests under /v1/sales/orders: lists, counts, single orders, edits, payments,
 * coupons, share links, archiving and restoring. The list, the status counts and the discount
 * total draw on one filter, and differ in which query names they let it heed. Most writes to a
 * single order run inside one wrapper that shows the order before and after the change and puts
 * both in the audit trail; archiving and restoring write their own entries. The largest write is
 * the edit, which works on the next state inside changeOrder while the old order stays at hand for
 * comparison, and then checks credit and fraud again.
 */
import { FULFILLMENT_STATUSES, ORDER_STATUSES } from '@/data/orders/order-status'
import type { OrderChanges, OrderItemInput } from '@/data/orders/orders'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, checkAmount, money, sum } from '../core/money'
import { matches, paged, type Query, within } from '../core/query'
import { conflict, invalid, Refusal, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { needAddon } from '../engines/billing/addons'
import { orderPayment } from '../engines/books/payment-bodies'
import { checkCredit } from '../engines/customers/credit'
import { followParcel, moveParcel } from '../engines/delivery/deliveries'
import { followPlace } from '../engines/delivery/delivery-charge'
import { recall } from '../engines/delivery/parcels'
import { seedOrders } from '../engines/demo/order-seed'
import { changeFulfillment } from '../engines/orders/fulfillment'
import { orderPage, showOrder, showRow, siteOf } from '../engines/orders/order-answers'
import { checkLine, orderLine } from '../engines/orders/order-lines'
import { locate } from '../engines/orders/order-new'
import { announcePayment, announcing } from '../engines/orders/order-notices'
import { checkAmounts, checkCoupon, reprice } from '../engines/orders/order-pricing'
import {
  archiveOrder,
  cancelOrder,
  changeOrder,
  changeStatus,
  checkKept,
  checkMoves,
  log,
  payOrder,
  refundOrder,
  restoreOrder,
  screenedPhone,
  screenOrder,
} from '../engines/orders/orders'
import { customers } from '../records/customers'
import { courierAt, couriers, currentParcel } from '../records/delivery'
import { isWhollyBack } from '../records/order-worth'
import { duesOf, fulfillmentOf, isClosed, type OrderRecord, orders, originalOf } from '../records/orders'

/** By its number, or the customer's name or phone. */
function isFound(
  shop: Shop,
  { customer_id, order_number, recipient_name, recipient_phone }: OrderRecord,
  search?: string,
) {
  // The customer may be missing, and the search then goes by the order number and the recipient
  // alone.
  const customer = customers(shop).get(customer_id)
  return matches(search, order_number, customer?.name, customer?.phone, recipient_name, recipient_phone)
}

/**
 * The orders that a list, a count or a total is about, newest first. Those held for verification have a list of their
 * own, and are found here only by a search.
 */
function filtered(shop: Shop, query: Query, names: string[]) {
  // A name the caller did not list reads as absent even when the request carries it. That is how
  // the status counts ignore a status filter sent along with them.
  const asked = (name: string) => (names.includes(name) ? query.text(name) : undefined)
  // A filter that was not asked for lets every order through. A null value is compared as an empty
  // string.
  const isOneOf = (name: string, value: string | null) => !asked(name) || query.list(name).includes(value ?? '')
  // An unlisted flag is false, which for archived means that only orders not archived are found.
  const flag = (name: string) => names.includes(name) && query.flag(name)
  // The archived flag picks one side: either the archived orders or the others, never both. A
  // status of "all" lifts the status test, and an order without a fulfillment status counts as
  // unfulfilled. Orders created at the same moment are sorted by the higher id first, so that
  // pages keep a steady order.
  return orders(shop)
    .where(
      (order) =>
        (order.archived_at !== null) === flag('archived') &&
        (!order.is_held || asked('q') !== undefined) &&
        (asked('status') === 'all' || isOneOf('status', order.status)) &&
        isOneOf('source', order.source) &&
        isOneOf('fulfillment_type', order.fulfillment_type) &&
        isOneOf('fulfillment_status', order.fulfillment_status ?? 'unfulfilled') &&
        within(shop.dayOf(order.created_at), asked('from'), asked('to')) &&
        (!flag('possible_duplicate') || originalOf(shop, order) !== null) &&
        (!flag('has_link') || order.checkout !== null) &&
        isFound(shop, order, asked('q')),
    )
    .sort((a, b) => b.created_at.localeCompare(a.created_at) || b.id - a.id)
}

/**
 * Status is left out on purpose: with it, choosing one status would bring the counts of all the
 * others down to zero.
 */
const COUNTED = ['source', 'q', 'from', 'to', 'possible_duplicate']
const LISTED = [...COUNTED, 'status', 'fulfillment_type', 'fulfillment_status', 'has_link', 'archived']

const idsBody = s.body({ ids: s.list(s.id) })

const charge = s.number('Type an amount of 0 or more.')

/**
 * edit takes a field that is undefined as not sent and leaves it alone, while null in a plain
 * field is written and so clears it. Keep that difference when adding a field.
 */
const changesBody = s.body<OrderChanges>({
  status: s.maybe(s.oneOf(ORDER_STATUSES)),
  fulfillment_status: s.maybe(s.oneOf(FULFILLMENT_STATUSES)),
  reason: s.maybe(s.text),
  courier_id: s.orNull(s.id),
  customer_id: s.orNull(s.id),
  fulfillment_type: s.maybe(s.oneOf(['delivery', 'pickup'])),
  tracking_number: s.orNull(s.text),
  notes: s.orNull(s.text),
  recipient_name: s.orNull(s.text),
  recipient_phone: s.orNull(s.text),
  shipping_line1: s.orNull(s.text),
  shipping_line2: s.orNull(s.text),
  shipping_city: s.orNull(s.text),
  shipping_area: s.orNull(s.text),
  shipping_district: s.orNull(s.text),
  shipping_postal_code: s.orNull(s.text),
  items: s.maybe(
    s.list(
      s.body<OrderItemInput>({
        id: s.or(s.id, null),
        product_id: s.id,
        product_variant_id: s.or(s.id, null),
        name: s.or(s.text, ''),
        sku: s.or(s.text, null),
        price: s.amount,
        quantity: s.quantity,
        is_wholesale: s.or(s.flag, false),
      }),
    ),
  ),
  discount: s.maybe(charge),
  tax: s.maybe(charge),
  tax_is_manual: s.maybe(s.flag),
})

/**
 * A change in one of these makes edit locate the order again. The street lines and the postal code
 * are saved without that.
 */
const ADDRESS = ['shipping_area', 'shipping_city', 'shipping_district'] as const

/**
 * Fields that edit copies over just as they came. Status, fulfillment status, items, discount and
 * tax are absent because each has its own step with its own checks.
 */
const PLAIN = [
  ...ADDRESS,
  'shipping_line1',
  'shipping_line2',
  'shipping_postal_code',
  'recipient_name',
  'recipient_phone',
  'tracking_number',
  'notes',
  'courier_id',
  'customer_id',
  'fulfillment_type',
] as const

/**
 * The lines as they were sent: those that the order has keep what they cost, though the catalogue may no longer hold their
 * goods, and new ones are taken from there.
 */
function linesOf(shop: Shop, order: OrderRecord, lines: OrderItemInput[]) {
  if (lines.length === 0) {
    throw wrongField('items', 'An order must have at least one item.')
  }
  // A line whose id matches none of the order's items is treated as new, so an id from elsewhere
  // cannot bring its own item along. Items that the request leaves out drop off the order.
  return lines.map((line) => {
    const known = order.items.find((item) => item.id === line.id)
    if (!known) return orderLine(shop, line)
    const { quantity } = line
    checkLine(known.name, quantity, cents(line.price))
    // With 2 units returned, a quantity of 2 still passes and 1 is refused.
    if (quantity < known.returned) throw invalid('Units that came back cannot be taken off an order.')
    // Only quantity and price come from the request. The name, the sku and the count of returned
    // units stay as the order has them, whatever was sent.
    return { ...known, quantity, price: money(line.price) }
  })
}

/** What is taken off beside the coupon becomes just this, whatever a label would give. */
function setDiscount(shop: Shop, order: OrderRecord, wanted: number) {
  // The order is priced once with no manual discount and with the label in force, so that
  // label_discount can be read afterwards. The final flag is set only if that label gave
  // something. The totals at the end of this function don't include the new manual amount yet: the
  // caller has to reprice once more, as edit does.
  Object.assign(order, { manual_discount: '0.00', discount_percent: undefined, replaces_label: false })
  reprice(shop, order)
  Object.assign(order, { manual_discount: money(wanted), replaces_label: cents(order.label_discount) > 0 })
}

function checkOpen(order: OrderRecord) {
  if (isClosed(order)) throw invalid(`The items of an order that is ${order.status} cannot be changed.`)
}

/**
 * Applies everything in the body but the two statuses, and returns a truthy value if items,
 * discount or tax were sent, which the caller uses for its log entry. The discount in the body is
 * the whole one, coupon included: with a coupon worth 20.00, a new discount of 50 leaves 30 as the
 * manual part. If 50.00 was already the order's discount, the manual part is not set at all.
 */
function edit(shop: Shop, order: OrderRecord, body: OrderChanges) {
  // An empty list of items counts as sent, so that it reaches linesOf and is refused there.
  const isRepriced = body.items || body.discount !== undefined || body.tax !== undefined
  if (isRepriced) checkOpen(order)
  checkAmount('discount', body.discount)
  // What comes is the whole discount. Unchanged, its parts are worked out anew.
  const discount =
    body.discount === undefined || money(body.discount) === order.discount
      ? undefined
      : cents(cents(body.discount) - cents(order.coupon_discount))
  // The records found are not used here. Both lookups come before changeOrder, and a null that
  // clears the field skips them.
  if (body.customer_id) customers(shop).find(body.customer_id)
  if (body.courier_id) couriers(shop).find(body.courier_id)

  // The phone, the subtotal and the customer are kept now because changeOrder alters this same
  // order, and the checks at the end need the old values.
  const phone = screenedPhone(shop, order)
  const { subtotal, customer_id } = order
  changeOrder(shop, order, (next) => {
    for (const name of PLAIN) if (body[name] !== undefined) Object.assign(next, { [name]: body[name] })
    // The plain fields must be in place by now, since this compares the new address and delivery
    // type with the old ones.
    if (ADDRESS.some((name) => next[name] !== order[name]) || next.fulfillment_type !== order.fulfillment_type) {
      locate(next)
      // Needs the location that locate has just set. A courier named in the request, or cleared
      // with null, wins over this choice.
      if (body.courier_id === undefined) next.courier_id = courierAt(shop, order, next.location_id)
    }
    // Whoever fetches it needs no courier.
    if (next.fulfillment_type === 'pickup' && next.fulfillment_status === 'dispatch_failed') {
      next.fulfillment_status = 'unfulfilled'
    }
    if (body.items) next.items = linesOf(shop, order, body.items)
    // Compared after the items are replaced: an order returned in full may still be edited as long
    // as the edit leaves it wholly returned.
    if (fulfillmentOf(order) === 'returned' && isWhollyBack(order) && !isWhollyBack(next)) {
      throw invalid('Everything of this order came back. Place a new one for more.')
    }
    // Labels belong to the former customer, so they go before any pricing below.
    if (next.customer_id !== order.customer_id) next.labels = null
    // Follows the items and the labels, because setDiscount prices the order as it stands at that
    // point.
    if (discount !== undefined) setDiscount(shop, next, discount)
    // A tax sent without tax_is_manual counts as set by hand.
    if (body.tax !== undefined) Object.assign(next, { tax: money(body.tax), tax_is_manual: body.tax_is_manual ?? true })
    // A new customer or delivery type reprices an open order too. A closed one takes the change
    // and keeps its amounts, since repricing is skipped.
    const isOther = next.customer_id !== order.customer_id || next.fulfillment_type !== order.fulfillment_type
    if (isRepriced || (isOther && !isClosed(order))) reprice(shop, next)
    followPlace(shop, order, next)
    if (isRepriced) checkAmounts(shop, next, discount)
  })
  // Runs when the subtotal grew, say from 100 to 120, or when the customer changed. A drop from
  // 120 to 100 with the same customer needs no new check.
  if (cents(order.subtotal) > cents(subtotal) || order.customer_id !== customer_id) checkCredit(shop, order)
  // The verdict was about somebody else.
  if (order.fraud_checked_at && screenedPhone(shop, order) !== phone) screenOrder(shop, order)
  return isRepriced
}

const subject = ({ id, order_number }: OrderRecord) => ({ type: 'order', id, label: order_number })

/** Runs a change of one order, keeps it in the audit trail and answers the order as it now stands. */
const changing = (change: (call: Call, order: OrderRecord) => void) => (call: Call) => {
  const { shop, id } = call
  const order = orders(shop).find(id)
  checkKept(order)
  // Has to be taken before the change runs, because the change alters this same order and the
  // trail would otherwise show two equal states.
  const before = showOrder(shop, order, siteOf(call))
  announcing(shop, order, () => change(call, order))
  const after = showOrder(shop, order, siteOf(call))
  trail(call, 'updated', subject(order), before, after)
  return { data: after }
}

/** Takes the parcel back from its courier. One that the courier keeps goes its way when the user insists. */
function takeParcelBack(shop: Shop, order: OrderRecord, isForced: boolean) {
  try {
    const parcel = currentParcel(shop, order.id)
    if (parcel) moveParcel(shop, parcel, recall)
  } catch (error) {
    // Only a Refusal is dealt with here. Any other error goes on to the caller, even when the user
    // insists.
    if (!(error instanceof Refusal)) throw error
    // The code of its own lets a client tell this refusal from others and offer to repeat the
    // request with force. When forced, the refusal is dropped and the archiving goes on.
    if (!isForced) throw new Refusal(422, error.message, undefined, 'courier_cancel_refused')
  }
}

/** Brings an order back with its shipments, to where the latest of them has got meanwhile. */
function restore(call: Call) {
  // Keeps its own before and after instead of using the changing wrapper, which would put the
  // order through checkKept first.
  const { shop, id } = call
  const order = orders(shop).find(id)
  const before = showOrder(shop, order, siteOf(call))
  restoreOrder(shop, order)
  const parcel = currentParcel(shop, id)
  // The time of archiving is read from the earlier answer, as the order itself has been restored
  // by now. Archived at 10:00 with a parcel event at 12:00, the order follows the parcel; with an
  // event at 9:00 there is nothing to catch up on.
  if (parcel && before.archived_at && parcel.events[0].occurred_at > before.archived_at) followParcel(shop, parcel)
  const after = showOrder(shop, order, siteOf(call))
  trail(call, 'restored', subject(order), before, after)
  return { data: after }
}

const shareAddress = (call: Call, id: number) => orderPage(siteOf(call), orders(call.shop).find(id))

export default define({
  routes: {
    'GET /v1/sales/orders': (call) => {
      const { shop, query } = call
      // Paging comes first, so only the orders of the asked page are turned into rows.
      const answer = paged(filtered(shop, query, LISTED), query)
      const show = (order: OrderRecord) => showRow(shop, order, siteOf(call), query.flag('with_items'))
      return { ...answer, data: answer.data.map(show) }
    },
    'GET /v1/sales/orders/status-counts': ({ shop, query }) => {
      const counted = filtered(shop, query, COUNTED)
      const countOf = (status: string) => counted.filter((order) => order.status === status).length
      // Built from the full list of statuses, so one that no order has is answered as 0 and not
      // left out.
      const byStatus = Object.fromEntries(ORDER_STATUSES.map((status) => [status, countOf(status)]))
      return { data: { all: counted.length, ...byStatus } }
    },
    'GET /v1/sales/orders/discount-total': ({ shop, query }) => ({
      data: { discount: money(sum(filtered(shop, query, [...COUNTED, 'status']).map((order) => order.discount))) },
    }),
    'GET /v1/sales/orders/{id}': (call) => {
      const order = orders(call.shop).find(call.id)
      const { paid, due } = duesOf(order)
      const coupon = order.coupon && { code: order.coupon.code, discount: order.coupon_discount }
      return { data: showOrder(call.shop, order, siteOf(call)), meta: { paid, due, coupon } }
    },
    'GET /v1/sales/orders/{id}/timeline': ({ shop, id }) => ({ data: orders(shop).find(id).events }),
    'PUT /v1/sales/orders/{id}': changing((call, order) => {
      const { shop, user } = call
      const body = call.read(changesBody)
      // Looks at the wanted moves before anything is altered. The edit then comes ahead of both
      // status changes, so a request that changes the items and also closes the order is edited
      // while still open.
      checkMoves(order, body)
      if (edit(shop, order, body)) log(shop, order, 'items_updated', 'Items updated', user)
      if (body.fulfillment_status) changeFulfillment(shop, order, body.fulfillment_status, user, body.reason)
      if (body.status) changeStatus(shop, order, body.status, user, body.reason)
    }),
    'POST /v1/sales/orders/{id}/payments': changing((call, order) => {
      const { shop, user } = call
      const { status, amount } = payOrder(shop, order, call.read(orderPayment), user)
      // A pending payment is recorded but not announced.
      if (status !== 'pending') announcePayment(shop, order, amount)
    }),
    'POST /v1/sales/orders/{id}/cancel': changing(({ shop, user, body }, order) => {
      // Lets a client cancel from the held list without hitting an order that was released in the
      // meantime.
      if (body.only_held && !order.is_held) throw conflict('This order is no longer held. Nothing was cancelled.')
      // Goods are restocked unless the body says exactly false; leaving the field out restocks
      // them.
      cancelOrder(shop, order, user, { restock: body.restock !== false, reason: body.reason })
    }),
    'POST /v1/sales/orders/{id}/refund': changing(({ shop, user, body }, order) =>
      refundOrder(shop, order, user, body.reason),
    ),
    'POST /v1/sales/orders/{id}/coupon': changing(({ shop, user, body }, order) => {
      checkOpen(order)
      // The check gets a copy of the order, with its subtotal passed through cents, so the order
      // itself is touched only in changeOrder below.
      const { coupon } = checkCoupon(shop, body.code ?? '', { ...order, subtotal: cents(order.subtotal) })
      changeOrder(shop, order, (next) => {
        next.coupon = coupon
        reprice(shop, next)
      })
      log(shop, order, 'items_updated', `Coupon ${coupon.code} applied`, user)
    }),
    'DELETE /v1/sales/orders/{id}/coupon': changing(({ shop, user }, order) => {
      checkOpen(order)
      // Read before the change, which clears the coupon, because the log entry still needs the
      // code.
      const code = order.coupon?.code
      if (!code) throw invalid('This order has no coupon.')
      changeOrder(shop, order, (next) => {
        next.coupon = null
        reprice(shop, next)
      })
      log(shop, order, 'items_updated', `Coupon ${code} removed`, user)
    }),
    'POST /v1/sales/orders/{id}/recheck-fraud': changing(({ shop }, order) => {
      needAddon(shop, 'fraud_protection')
      screenOrder(shop, order)
    }),
    'PATCH /v1/sales/orders/{id}/placed-by': changing((call, order) => {
      const { shop, user, body } = call
      call.need('sales.orders.placed_by')
      // Null asks for a reset, while undefined means that no member matched. A body without
      // user_id ends up as the latter and is refused, not taken for a reset.
      const credited = body.user_id === null ? null : shop.members.first((one) => one.user_id === body.user_id)
      if (credited === undefined) throw invalid('This person does not belong to your team.')
      order.credited_to_id = credited?.user_id ?? null
      const name = credited && shop.world.users.find(credited.user_id).name
      log(shop, order, 'placed_by_changed', name ? `Credited to ${name}` : 'Credit reset to who placed it', user)
    }),
    'POST /v1/sales/orders/{id}/share-link': (call) => ({ data: { public_url: shareAddress(call, call.id) } }),
    'POST /v1/sales/orders/share-links': (call) => ({
      data: Object.fromEntries(call.read(idsBody).ids.map((id) => [id, shareAddress(call, id)])),
    }),
    'DELETE /v1/sales/orders/{id}': (call) => {
      const { shop, id, query } = call
      const order = orders(shop).find(id)
      checkKept(order)
      // Must come before the archiving: if the courier refuses and force is not set, this throws
      // and the order stays where it is.
      takeParcelBack(shop, order, query.flag('force'))
      archiveOrder(shop, order)
      trail(call, 'deleted', subject(order))
    },
    'POST /v1/sales/orders/{id}/restore': restore,
  },
  seed: seedOrders,
  after: ['addons', 'products', 'customers', 'coupons', 'payment-methods', 'staff', 'tax', 'zones'],
})
