import { groupBy } from '../../core/group'
import type { Shop } from '../../core/world'
import { orders } from '../../records/orders'
import { findStock, type Movement, movements, type StockKey } from '../../records/stock'

/** The reason that a count gives for what it books. */
export const COUNTED = 'Cycle count'

/** Booked by a count, not by somebody who typed the same reason. */
export const isCounted = ({ reason, reference }: Movement) => reason === COUNTED && reference !== null

const placeOf = (at: Omit<StockKey, 'warehouse_id'> & { warehouse_id: number | null }) =>
  `${at.product_id}/${at.product_variant_id}/${at.warehouse_id}`

/**
 * What had to lie on a shelf at some moment, for whoever counts it: what the ledger held, put right by the counts that
 * were completed since, with what was sold and not sent yet, and without what was out of the shop.
 */
export function shelves(shop: Shop) {
  const moved = new Map(
    groupBy(
      movements(shop).where((one) => !isCounted(one)),
      placeOf,
    ),
  )
  const sold = new Map(
    groupBy(
      orders(shop)
        .all()
        .flatMap((order) => order.shelf),
      placeOf,
    ),
  )
  return (place: StockKey, moment = shop.stamp()) => {
    const since = (moved.get(placeOf(place)) ?? []).filter((one) => one.created_at > moment)
    const until = (sold.get(placeOf(place)) ?? []).filter((one) => one.at <= moment)
    const held = since.reduce((units, one) => units - one.quantity, findStock(shop, place)?.quantity ?? 0)
    return until.reduce((all, { units }) => all + units, held)
  }
}
