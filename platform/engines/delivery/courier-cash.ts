import { cents, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type ConsignmentRecord, consignments } from '../../records/delivery'
import { duesOf, orders } from '../../records/orders'

/** What a courier has collected. The own rider's cash may be recorded with the order, and is then no longer with him. */
export function cashOf(shop: Shop, { provider, settled_at, collected_amount, order_id }: ConsignmentRecord) {
  const cash = cents(collected_amount)
  return provider || settled_at ? cash : Math.min(cash, cents(duesOf(orders(shop).find(order_id)).due))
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
