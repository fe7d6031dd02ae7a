import { cents, sum } from '../../core/money'
import { conflict } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { type ConsignmentRecord, consignments, currentParcel, isBack } from '../../records/delivery'
import { duesOf, type OrderRecord, orders } from '../../records/orders'
import { amountText } from '../books/amount-text'

/** What a courier has collected. The own rider's cash may be recorded with the order, and is then no longer with him. */
export function cashOf(shop: Shop, { provider, settled_at, collected_amount, order_id }: ConsignmentRecord) {
  const cash = cents(collected_amount)
  return provider || settled_at ? cash : Math.min(cash, cents(duesOf(orders(shop).find(order_id)).due))
}

/**
 * What a rider of the shop's own holds follows from what his order owes. So he hands it over before that order comes to
 * nothing, or nobody would know of it any more.
 */
export function checkRidersCash(shop: Shop, order: OrderRecord) {
  const parcel = currentParcel(shop, order.id)
  if (!parcel || parcel.provider || parcel.settled_at || cashOf(shop, parcel) === 0) return
  throw conflict(
    `Your rider has collected ${amountText(shop, cashOf(shop, parcel))} for ${order.order_number}. Settle the rider's cash first, under Courier COD.`,
  )
}

/** What couriers have collected for an order and not paid out yet. */
const heldFor = (shop: Shop, { id }: OrderRecord) =>
  sum(
    consignments(shop)
      .where((one) => one.order_id === id && one.delivered_at !== null && !one.settled_at)
      .map((parcel) => cashOf(shop, parcel)),
  )

/**
 * What a courier has collected for an order beyond what that owed, and not paid out yet: somebody had paid meanwhile, or
 * goods came back. It is the buyer's, but gets into the books only with the payout.
 */
export const overcollected = (shop: Shop, order: OrderRecord) =>
  Math.max(0, cents(heldFor(shop, order) - cents(duesOf(order).due)))

/** What of an order's due its buyer has paid to the courier, and what he still has to pay: nothing for what is coming back. */
export function openOf(shop: Shop, order: OrderRecord) {
  const due = cents(duesOf(order).due)
  const held = Math.min(due, heldFor(shop, order))
  const parcel = currentParcel(shop, order.id)
  const isComing = parcel && isBack(parcel) && cents(duesOf(order).returned) === 0
  return { held, open: isComing ? 0 : cents(due - held) }
}

/** Parcels whose cash a courier has collected, the latest first. */
export const collectedParcels = (shop: Shop) =>
  consignments(shop)
    .where((parcel) => parcel.delivered_at !== null && cashOf(shop, parcel) > 0)
    .sort((a, b) => String(b.delivered_at).localeCompare(String(a.delivered_at)))

/** What couriers have collected and not yet paid out. */
export const heldByCouriers = (shop: Shop) =>
  sum(
    collectedParcels(shop)
      .filter((parcel) => !parcel.settled_at)
      .map((parcel) => cashOf(shop, parcel)),
  )
