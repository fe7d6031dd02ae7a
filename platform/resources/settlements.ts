import type { CourierSettlementRow } from '@/data/delivery/settlements'
import { DAY } from '@/lib/time'
import { trail } from '../core/activity'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { within } from '../core/query'
import { conflict, invalid } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { postEntry } from '../engines/books/book-events'
import { buyerParty } from '../engines/books/book-parties'
import { postAdvance, postGivenBack } from '../engines/books/entry-payments'
import { takeCash } from '../engines/counter/tills'
import { cashOf, collectedParcels } from '../engines/delivery/courier-cash'
import { type Actor, payOrder, takeExcess } from '../engines/orders/orders'
import { categoryOf, entryFor, partyOf } from '../records/books'
import { type ConsignmentRecord, couriers, isKeptInPart } from '../records/delivery'
import { duesOf, orders } from '../records/orders'
import { paymentMethods } from '../records/payment-methods'

function show(shop: Shop, parcel: ConsignmentRecord): CourierSettlementRow {
  const { id, consignment_id, order_id, delivery_fee, settled_at } = parcel
  const gross = cashOf(shop, parcel)
  const delivered_at = parcel.delivered_at as string
  return {
    id,
    consignment_id,
    order_id,
    order_number: orders(shop).find(order_id).order_number,
    courier_name: couriers(shop).get(parcel.courier_id)?.name ?? null,
    status: isKeptInPart(parcel) ? 'partial_delivered' : 'delivered',
    delivered_at,
    gross: money(gross),
    fee: money(delivery_fee),
    net: money(gross - cents(delivery_fee)),
    settled_at,
    days_outstanding: settled_at ? null : Math.floor((shop.now().getTime() - Date.parse(delivered_at)) / DAY),
  }
}

/** A delivery company transfers what it owes. The shop's own rider brings notes, which are counted in the evening. */
function payoutMethod(shop: Shop, { provider }: ConsignmentRecord) {
  const method = paymentMethods(shop).first((one) => one.type === (provider ? 'cod' : 'cash'))
  if (!method) throw invalid('This store does not take cash on delivery.')
  return method
}

/** The courier hands over what it collected, and keeps its fee. What the order did not owe is to be given back to its buyer. */
function settle(shop: Shop, parcel: ConsignmentRecord, by: Actor, note?: string) {
  const order = orders(shop).find(parcel.order_id)
  const method = payoutMethod(shop, parcel)
  const collected = cashOf(shop, parcel)
  // Nobody reports what a rider of the shop's own has collected: it follows from what came back.
  const isOpen = !parcel.provider && parcel.status === 'partial_delivered' && cents(duesOf(order).returned) === 0
  if (isOpen && !order.archived_at)
    throw conflict(
      `${order.order_number} was delivered in part. Enter what came back first, by "Confirm return received" beside it under Shipments, or set the order to "Delivered" once the rest has arrived.`,
    )
  const amount = order.archived_at ? 0 : Math.min(collected, cents(duesOf(order).due))
  // A payout is booked because somebody says so, also of orders that don't get into the books by themselves.
  if (!order.archived_at) entryFor(shop, 'income', order.order_number)
  if (amount > 0) payOrder(shop, order, { amount, payment_method_id: method.id, notes: note }, by)
  const excess = { method, amount: cents(collected - amount), note }
  if (excess.amount > 0) {
    const buyer = buyerParty(shop, order).id
    // An order that takes no more money leaves it to its buyer's account.
    const isOver = order.archived_at || order.status === 'refunded'
    const left = (isOver ? postAdvance : postGivenBack)(shop, 'income', buyer, excess, by)
    const kept = isOver ? 0 : left
    if (kept > 0) takeExcess(shop, order, { ...excess, amount: kept }, by)
    takeCash(shop, { method, amount: cents(excess.amount - kept), reason: order.order_number }, by)
  }
  Object.assign(parcel, { collected_amount: money(collected), settled_at: shop.stamp() })
}

/** What the couriers kept is an expense, one for each of them, also for one that was deleted meanwhile. */
function bookFees(shop: Shop, parcels: ConsignmentRecord[]) {
  for (const [id, carried] of groupBy(parcels, (one) => one.courier_id)) {
    const total = sum(carried.map((one) => one.delivery_fee))
    if (total <= 0) continue
    const courier = couriers(shop).get(id)
    postEntry(shop, {
      kind: 'expense',
      reference_number: `COD-${shop.world.nextId('courier-payouts')}`,
      category_id: categoryOf(shop, 'expense', 'Delivery').id,
      party_id: courier && partyOf(shop, { type: 'courier', id, name: courier.name, phone: courier.phone }).id,
      total,
      paid: [{ method: payoutMethod(shop, carried[0]), amount: total }],
      note: `Delivery fees of ${courier?.name ?? 'a deleted courier'}`,
    })
  }
}

const payout = s.body({ consignment_ids: s.list(s.id), note: s.maybe(s.text) })

export default define({
  routes: {
    'GET /v1/delivery/settlements': ({ shop, query }) => {
      const found = collectedParcels(shop).filter(
        (parcel) =>
          (parcel.settled_at !== null) === query.flag('settled') &&
          (!query.text('courier_id') || parcel.courier_id === query.number('courier_id')) &&
          within(shop.dayOf(parcel.delivered_at as string), query.text('from'), query.text('to')),
      )
      return { data: found.map((parcel) => show(shop, parcel)) }
    },
    'POST /v1/delivery/settlements': (call) => {
      const { shop, user } = call
      const body = call.read(payout)
      const due = collectedParcels(shop).filter((one) => !one.settled_at && body.consignment_ids.includes(one.id))
      for (const parcel of due) {
        settle(shop, parcel, user, body.note)
        const { order_number: label, net } = show(shop, parcel)
        trail(call, 'updated', { type: 'consignment', id: parcel.id, label }, {}, { paid_out: net })
      }
      bookFees(shop, due)
      return { data: { settled: due.length } }
    },
  },
})
