import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type ConsignmentRecord, consignments } from '../../records/delivery'
import { duesOf, type OrderRecord, orders } from '../../records/orders'

/** What a courier has collected. The own rider's cash may be recorded with the order, and is then no longer with him. */
export function cashOf(shop: Shop, { provider, settled_at, collected_amount, order_id }: ConsignmentRecord) {
  const cash = cents(collected_amount)
  return provider || settled_at ? cash : Math.min(cash, cents(duesOf(orders(shop).find(order_id)).due))
}

/**
 * What a courier has collected for an order beyond what that owed, and not paid out yet: somebody had paid meanwhile, or
 * goods came back. It is the buyer's, but gets into the books only with the payout.
 */
export function overcollected(shop: Shop, order: OrderRecord) {
  const held = consignments(shop).where(
    (one) => one.order_id === order.id && one.delivered_at !== null && !one.settled_at,
  )
  return Math.max(0, cents(sum(held.map((parcel) => cashOf(shop, parcel))) - cents(duesOf(order).due)))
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
