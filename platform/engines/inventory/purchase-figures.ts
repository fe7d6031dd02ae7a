import { addDays } from '../../core/clock'
import { cents, money, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { type PurchaseRecord, purchaseOrders } from '../../records/purchases'
import { type Goods, isSame } from '../../records/stock'

const OPEN = ['submitted', 'approved', 'ordered', 'partially_received']

const left = (orders: PurchaseRecord[]) =>
  orders.flatMap((order) =>
    order.items.map((line) => ({ units: line.quantity - line.received_quantity, cost: cents(line.unit_cost) })),
  )

const worth = (orders: PurchaseRecord[]) => money(sum(left(orders).map(({ units, cost }) => units * cost)))

const openOrders = (shop: Shop) => purchaseOrders(shop).where((order) => OPEN.includes(order.status))

/** How many units of a product, or variant, suppliers will bring. What is late, or was ordered a month ago, may never come. */
export const unitsOnTheWay = (shop: Shop, goods: Goods) =>
  openOrders(shop)
    .filter((order) => (order.expected_date ?? addDays(order.order_date ?? shop.today(), 30)) >= shop.today())
    .flatMap((order) => order.items.filter((line) => isSame(line, goods)))
    .reduce((units, line) => units + line.quantity - line.received_quantity, 0)

/** What suppliers still have to bring, and what of it is late. Drafts promise nothing. */
export function incoming(shop: Shop) {
  const open = openOrders(shop)
  const late = open.filter((order) => order.expected_date !== null && order.expected_date < shop.today())
  return {
    value: worth(open),
    units: left(open).reduce((total, { units }) => total + units, 0),
    purchase_orders: open.length,
    overdue: { value: worth(late), purchase_orders: late.length },
  }
}
