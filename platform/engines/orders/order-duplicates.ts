/*
 * Searches a shop's placed orders for one by the same buyer that isn't later, isn't cancelled, is
 * near in time, and has the same goods or the same total, as the settings choose.
 */
import { HOUR } from '@/lib/time'
import type { Shop } from '../../core/world'
import { type OrderRecord, placedOrders } from '../../records/orders'
import { settings } from '../../records/settings'

/**
 * Quantities and the order of lines don't count: two lines of 5:8 read the same as one.
 */
const productsOf = (order: OrderRecord) =>
  [...new Set(order.items.map((item) => `${item.product_id}:${item.product_variant_id}`))].sort().join()

const buyerOf = (order: OrderRecord) => order.customer_id ?? order.recipient_phone

/** The earlier order of which this one looks like a second copy, placed by mistake. */
export function findDuplicate(shop: Shop, order: OrderRecord) {
  const rules = settings(shop)
  if (!rules.duplicate_detection_enabled || !buyerOf(order)) return
  const at = Date.parse(order.created_at)
  const isNear = (other: OrderRecord) => {
    const then = Date.parse(other.created_at)
    // Orders at 10:05 and 10:55 UTC are near even with a window of 10 minutes.
    const isSameHour = Math.floor(then / HOUR) === Math.floor(at / HOUR)
    return then <= at && (isSameHour || at - then <= rules.duplicate_time_window_minutes * 60_000)
  }
  return placedOrders(shop).find(
    (other) =>
      other.id !== order.id &&
      other.status !== 'cancelled' &&
      buyerOf(other) === buyerOf(order) &&
      isNear(other) &&
      ((rules.duplicate_match_items && productsOf(other) === productsOf(order)) ||
        (rules.duplicate_match_amount && other.total === order.total)),
  )
}
