/*
 * Computes a customer's figures from the orders on every call and stores nothing. customerInsights
 * draws two lists from the placed orders: all of them, for deliveries and the last order day, and
 * those that aren't lost, for money, channels and products. Rows get a total of what was really
 * kept before groups and totalOf add them up, so returns lower both the sums and the ranking.
 */
import type { CustomerInsights } from '@/data/customers/customers'
import { DAY } from '@/lib/time'
import { cents, money, sum } from '../../core/money'
import type { Shop } from '../../core/world'
import { categories } from '../../records/categories'
import { worthOf } from '../../records/order-worth'
import { duesOf, isLost, type OrderRecord, placedOrders } from '../../records/orders'
import { products } from '../../records/stock'
import { debtOf } from './customers'

const totalOf = (rows: { total: string }[]) => money(sum(rows.map((row) => row.total)))

/** The rows in groups, the one on which most was spent first. */
function groups<T extends { total: string }>(rows: T[], keyOf: (row: T) => unknown) {
  const grouped = new Map<unknown, T[]>()
  // A Map keeps its keys in the order of first appearance, and the sort below is stable, so groups
  // with equal totals stay in that order.
  for (const row of rows) grouped.set(keyOf(row), [...(grouped.get(keyOf(row)) ?? []), row])
  return [...grouped.values()].sort((a, b) => cents(totalOf(b)) - cents(totalOf(a)))
}

function deliveryOf(orders: OrderRecord[]): CustomerInsights['delivery'] {
  const parcels = orders.filter((order) => order.fulfillment_type === 'delivery')
  const cancelled = parcels.filter((one) => one.status === 'cancelled' || one.fulfillment_status === 'cancelled').length
  const returned = parcels.filter((one) => one.fulfillment_status === 'returned').length
  // The ending also takes in partial_delivered, which counts as a success.
  const delivered = parcels.filter((one) => one.fulfillment_status?.endsWith('delivered')).length
  // Only parcels that arrived or came back enter the rate: 7 delivered and 1 returned give 7 / 8,
  // rounded to 88. With neither, the rate is null instead of a division by zero.
  const finished = delivered + returned
  return {
    success_rate: finished ? Math.round((delivered / finished) * 100) : null,
    delivered,
    returned,
    cancelled,
    in_progress: parcels.length - finished - cancelled,
  }
}

/** What a customer's orders tell about them. Cancelled and refunded orders are no purchases, nor is what came back. */
export function customerInsights(shop: Shop, customerId: number): CustomerInsights {
  const orders = placedOrders(shop).filter((order) => order.customer_id === customerId)
  const kept = orders.filter((order) => !isLost(order))
  // Copies, so that the stored orders keep their own total while these carry what the order is
  // still worth.
  const bought = kept.map((order) => ({ ...order, total: money(worthOf(order)) }))
  // These give what was paid and the counts by status. The due amount comes from debtOf instead,
  // which also covers debts entered in the books besides orders.
  const balances = kept.map(duesOf)
  const paidAs = (status: 'paid' | 'partial') => balances.filter((one) => one.payment_status === status).length
  // The quantity is reduced before the total is taken from it: 3 pieces at 200.00 with 1 returned
  // become 2 pieces and 400.00. Lines that came back whole drop out.
  const lines = kept
    .flatMap((order) => order.items)
    .map((item) => ({ ...item, quantity: item.quantity - item.returned }))
    .map((item) => ({ ...item, total: money(cents(item.price) * item.quantity) }))
    .filter((item) => item.quantity > 0)
  const spent = (rows: typeof lines) => ({
    quantity: rows.reduce((units, row) => units + row.quantity, 0),
    total: totalOf(rows),
  })
  const categoryOf = ({ product_id }: { product_id: number }) =>
    categories(shop).get(products(shop).get(product_id)?.category_id)?.name ?? 'Uncategorised'
  // Sorted as text, so the last one is the latest only while days are written year first. Lost
  // orders count here too.
  const days = orders.map((order) => shop.dayOf(order.created_at)).sort()
  const last = days.at(-1)
  // Dividing by at least 1 keeps the average at zero for a customer without purchases.
  return {
    value: {
      lifetime_value: totalOf(bought),
      order_count: bought.length,
      average_order_value: money(cents(totalOf(bought)) / Math.max(bought.length, 1)),
      days_since_last_order: last ? (Date.parse(shop.today()) - Date.parse(last)) / DAY : null,
    },
    delivery: deliveryOf(orders),
    payment: {
      paid: money(sum(balances.map((one) => one.paid))),
      due: money(debtOf(shop, customerId)),
      paid_orders: paidAs('paid'),
      partial_orders: paidAs('partial'),
      // Of a parcel that came back unpaid nothing is asked.
      unpaid_orders: balances.filter((one) => one.payment_status === 'unpaid' && cents(one.due) > 0).length,
    },
    channels: groups(bought, channelOf).map((rows) => ({
      key: channelOf(rows[0]),
      orders: rows.length,
      total: totalOf(rows),
    })),
    top_products: groups(lines, (line) => line.product_id)
      .slice(0, 5)
      .map((rows) => ({ product_id: rows[0].product_id, name: rows[0].name, ...spent(rows) })),
    top_categories: groups(lines, categoryOf)
      .slice(0, 5)
      .map((rows) => ({ name: categoryOf(rows[0]), ...spent(rows) })),
  }
}

/**
 * Only null or undefined moves on to the next choice.
 */
const channelOf = (order: OrderRecord) => order.channel ?? order.source ?? 'unknown'
