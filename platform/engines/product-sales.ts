import { cents } from '../core/money'
import type { Shop } from '../core/world'
import { placedOrders } from './order-records'
import { isAt, isSame, type StockKey } from './stock-records'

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

/** How many units were sold from a place in the shelves. */
export function soldFrom(shop: Shop) {
  const lines = soldLines(shop)
  return (row: StockKey) =>
    lines
      .filter(({ item, order }) => isSame(item, row) && order.stock.some((one) => isAt(one, row)))
      .reduce((total, line) => total + line.units, 0)
}

export type SoldLine = ReturnType<typeof soldLines>[number]

export const totalsOf = (lines: SoldLine[]) => ({
  units: lines.reduce((total, line) => total + line.units, 0),
  revenue: cents(lines.reduce((total, line) => total + line.revenue, 0)),
})
