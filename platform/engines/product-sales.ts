import { cents } from '../core/money'
import type { Shop } from '../core/world'
import { placedOrders } from './order-records'

/** Every line that was sold, less what came back, the latest first. */
export const soldLines = (shop: Shop) =>
  placedOrders(shop)
    .filter((order) => order.status !== 'cancelled' && order.status !== 'refunded')
    .sort((a, b) => b.created_at.localeCompare(a.created_at))
    .flatMap((order) =>
      order.items.map((item) => {
        const units = item.quantity - item.returned
        return { order, item, units, revenue: cents(cents(item.price) * units) }
      }),
    )

export type SoldLine = ReturnType<typeof soldLines>[number]

export const totalsOf = (lines: SoldLine[]) => ({
  units: lines.reduce((total, line) => total + line.units, 0),
  revenue: cents(lines.reduce((total, line) => total + line.revenue, 0)),
})
