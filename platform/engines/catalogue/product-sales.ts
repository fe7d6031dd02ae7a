import { isTaxIncluded } from '@/data/orders/order-figures'
import { cents, sum } from '../../core/money'
import { latestFirst } from '../../core/query'
import type { Shop } from '../../core/world'
import { isLost, type OrderRecord, type OrderStock, placedOrders } from '../../records/orders'
import { isSame, type StockKey } from '../../records/stock'

/** What of each line's price the shop doesn't earn: its share of the discount, and of a tax that the prices hold. */
function unearned(order: OrderRecord) {
  const values = order.items.map((item) => cents(item.price) * item.quantity)
  const all = cents(order.discount) + (isTaxIncluded(order) ? cents(order.tax) : 0)
  const upTo = values.map((_, index) => cents((all * sum(values.slice(0, index + 1))) / (sum(values) || 1)))
  return upTo.map((part, index) => part - (upTo[index - 1] ?? 0))
}

/** Every line that was sold, less what came back, the latest first. */
export const soldLines = (shop: Shop) =>
  placedOrders(shop)
    .filter((order) => !isLost(order))
    .sort(latestFirst)
    .flatMap((order) => {
      const parts = unearned(order)
      return order.items.map((item, index) => {
        const units = item.quantity - item.returned
        const revenue = cents(cents(item.price) * units)
        const lost = cents((parts[index] * units) / item.quantity)
        return { order, item, units, revenue, profit: cents(revenue - lost - cents(item.cost) * units) }
      })
    })

const placeText = ({ product_id, product_variant_id, warehouse_id }: Pick<OrderStock, keyof StockKey>) =>
  `${product_id}/${product_variant_id}/${warehouse_id}`

/** How many units were sold from each place in the shelves. */
export function soldFrom(shop: Shop) {
  const sold = new Map<string, number>()
  for (const { order, item, units } of soldLines(shop)) {
    const place = order.stock.find((one) => isSame(one, item))
    if (place) sold.set(placeText(place), (sold.get(placeText(place)) ?? 0) + units)
  }
  return (row: StockKey) => sold.get(placeText(row)) ?? 0
}

export type SoldLine = ReturnType<typeof soldLines>[number]

export const totalsOf = (lines: SoldLine[]) => ({
  units: lines.reduce((total, line) => total + line.units, 0),
  revenue: cents(lines.reduce((total, line) => total + line.revenue, 0)),
})
