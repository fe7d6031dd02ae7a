import { numberingPeriod, orderNumber } from '@/data/orders/order-number'
import { shopTime } from '../../core/shop-time'
import type { Shop } from '../../core/world'
import { orders } from '../../records/orders'
import { settings } from '../../records/settings'

/** The last running number of each stretch of time: "" counts for good, "2026-" and "2026-03-" begin anew. */
export const orderCounts = (shop: Shop) => shop.value('order-counts', (): Record<string, number> => ({ '': 0 }))

/** The number of the next order as the shop's settings write it. Only a placed order uses one up. */
export function nextOrderNumber(shop: Shop) {
  const numbering = settings(shop)
  const period = numberingPeriod(numbering, shopTime(shop))
  const before = orderCounts(shop)[period] ?? 0
  for (let attempt = 1; ; attempt++) {
    // Two orders of the same second: the later one takes the next.
    const seconds = numbering.invoice_number_strategy === 'datetime' ? attempt - 1 : 0
    const time = shopTime(shop, new Date(shop.now().getTime() + seconds * 1000))
    const order_number = orderNumber(numbering, before + attempt, time)
    if (orders(shop).first((order) => order.order_number === order_number)) continue
    return { order_number, use: () => Object.assign(orderCounts(shop), { [period]: before + attempt }) }
  }
}
