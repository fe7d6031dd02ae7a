/*
 * Replays a history of purchases: each row is placed as an order dated in the past, moved through
 * its steps, and received in full or in part if goods came. The products, suppliers and warehouses
 * must exist already, since rows refer to them by code, name and position.
 */
import type { PurchaseOrderAction } from '@/data/inventory/purchase-orders'
import { addDays } from '../../core/clock'
import type { Shop } from '../../core/world'
import { suppliers } from '../../records/purchases'
import { products, warehouses } from '../../records/stock'
import { movePurchase, placePurchase, receiveGoods, remainingLines } from '../inventory/purchases'
import { findSku } from '../orders/order-lines'

/**
 * A row tells its progress by received or by since. When received is set, since is not looked at;
 * with neither, the order stays a draft.
 */
interface Row {
  /**
   * The beginning of the supplier's name; the first supplier that starts with it is taken.
   */
  supplier: string
  /** Days since it was placed, and until the goods were due, counted from then. */
  daysAgo: number
  dueAfter: number
  /**
   * Written as "CODE xN, CODE xN"; the comma with its space and the " x" are what it is split on.
   */
  items: string
  /** The steps since the draft. */
  since?: PurchaseOrderAction[]
  /** After how many days goods came, and which share of them. */
  received?: [days: number, share: number]
  paid?: number
  notes?: string
}

/**
 * The late order is the one placed 16 days ago and due after 9: it was due a week ago and nothing
 * has come. The one from 18 days ago came by half and is due in 7 days.
 */
const ROWS: Row[] = [
  {
    supplier: 'Islampur',
    daysAgo: 210,
    dueAfter: 7,
    items: 'VES-RIB x120, LUN-CHK x80',
    received: [6, 1],
    paid: 20000,
  },
  { supplier: 'Tangail', daysAgo: 150, dueAfter: 10, items: 'SAR-TNG x40, SAR-HSL x20', received: [14, 1] },
  { supplier: 'Nimpata', daysAgo: 75, dueAfter: 5, items: 'SOA-NIM x100, OIL-COC x48', received: [4, 1] },
  { supplier: 'চকবাজার', daysAgo: 40, dueAfter: 7, items: 'MUG-CER x100, POT-SET x12', received: [7, 1] },
  {
    supplier: 'Islampur',
    daysAgo: 18,
    dueAfter: 25,
    items: 'MAX-COT x60, ORN-CHF x100',
    received: [9, 0.5],
    paid: 5000,
  },
  {
    supplier: 'Tangail',
    daysAgo: 16,
    dueAfter: 9,
    items: 'SAR-MON x20, SAR-KAT x10',
    since: ['submit', 'approve', 'order'],
    notes: 'Master weaver is ill; call before Eid.',
  },
  { supplier: 'চকবাজার', daysAgo: 6, dueAfter: 14, items: 'BOT-STL x50', since: ['approve', 'order'], paid: 4000 },
  { supplier: 'Nimpata', daysAgo: 4, dueAfter: 6, items: 'CRE-ALO x40', since: ['submit', 'approve'] },
  { supplier: 'Islampur', daysAgo: 3, dueAfter: 10, items: 'TOW-BTH x60, GAM-COT x200', since: ['submit'] },
  { supplier: 'চকবাজার', daysAgo: 2, dueAfter: 10, items: 'PLA-MEL x12', since: ['cancel'], notes: 'Price went up.' },
  { supplier: 'Tangail', daysAgo: 1, dueAfter: 21, items: 'SAR-TNG x30' },
]

const noon = (day: string) => `${day}T06:00:00.000Z`

function seedPurchase(shop: Shop, row: Row) {
  const { supplier, daysAgo, dueAfter, since = [], received, paid = 0, notes = null } = row
  const order_date = addDays(shop.today(), -daysAgo)
  // Both auto flags are off so that the order stays where it was placed and the steps below decide
  // how far it gets. An unknown supplier falls back to id 0 without an error.
  const order = placePurchase(
    shop,
    {
      supplier_id: suppliers(shop).first((one) => one.name.startsWith(supplier))?.id ?? 0,
      warehouse_id: warehouses(shop).all()[0].id,
      order_date,
      expected_date: addDays(order_date, dueAfter),
      discount: 0,
      tax: 0,
      // Freight would give the goods that came another cost than their list says.
      shipping: received || daysAgo % 2 ? 0 : 350,
      paid,
      notes,
      auto_approve: false,
      auto_receive: false,
      items: row.items.split(', ').map((text) => {
        const [sku, quantity] = text.split(' x')
        const found = findSku(shop, sku)
        // A mistyped code stops the seeding here instead of leaving an order with a line missing.
        if (!found) throw new Error(`There is no ${sku}`)
        const unit_cost = Number(products(shop).find(found.product_id).cost_price)
        return { ...found, quantity: Number(quantity), unit_cost, expiry_date: null }
      }),
    },
    noon(order_date),
  )
  // Goods can only come for an order that was sent, so received rows get these two steps without
  // listing them. The order of the actions matters, as each one starts from the status that the
  // last one left.
  for (const action of received ? (['approve', 'order'] as const) : since) movePurchase(order, action)
  if (!received) return
  const [days, share] = received
  // A share of 0.5 turns 60 and 100 units into 30 and 50, and the rest stays open on the order.
  // Rounding keeps the units whole.
  const lines = remainingLines(order).map((line) => ({ ...line, quantity: Math.round(line.quantity * share) }))
  // The days count from the order date: placed 18 days ago and received after 9 means 9 days ago.
  // They must not exceed daysAgo, or the receipt lies in the future.
  receiveGoods(shop, order, lines, noon(addDays(order_date, days)))
}

/** Purchase orders in every status, one of them late. */
export function seedPurchases(shop: Shop) {
  for (const row of ROWS) seedPurchase(shop, row)
}
