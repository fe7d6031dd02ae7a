import type { OversoldLine } from '@/data/counter/counter-products'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { currentParcel, isUnderway } from '../../records/delivery'
import {
  duesOf,
  fulfillmentOf,
  type OrderRecord,
  type OrderStock,
  orders,
  type ShelfChange,
} from '../../records/orders'
import { settings } from '../../records/settings'
import {
  goodsName,
  isAt,
  isSame,
  movements,
  namesOf,
  products,
  type StockRow,
  stockRows,
  warehouseName,
  warehouses,
} from '../../records/stock'
import { type Move, moveStock, reserveStock } from '../inventory/stock'

/** Whether an order's goods are out of the shop: there they lie until a courier is to have them, or the buyer does. */
function hasLeft(shop: Shop, order: OrderRecord) {
  const status = fulfillmentOf(order)
  if (['delivered', 'partial_delivered', 'returned'].includes(status)) return true
  // Of a pickup it says that the buyer can come.
  if (status === 'shipped') return order.fulfillment_type === 'delivery'
  const parcel = currentParcel(shop, order.id)
  return parcel !== undefined && isUnderway(parcel)
}

/** Notes how what lies on the shelves for an order differs by now from what the ledger says: whoever counts sees that. */
export function followShelf(shop: Shop, order: OrderRecord) {
  const { stock, shelf } = order
  if (stock.length + shelf.length === 0) return
  const isOut = hasLeft(shop, order)
  const at = shop.stamp()
  const changes: ShelfChange[] = []
  for (const { product_id, product_variant_id, warehouse_id, units } of [
    ...stock.map(({ reserved, taken, ...place }) => ({ ...place, units: isOut ? -reserved : taken })),
    ...shelf.map((noted) => ({ ...noted, units: -noted.units })),
  ]) {
    const same = changes.find(
      (one) => isSame(one, { product_id, product_variant_id }) && one.warehouse_id === warehouse_id,
    )
    if (same) same.units += units
    else changes.push({ product_id, product_variant_id, warehouse_id, at, units })
  }
  order.shelf = [...shelf, ...changes.filter(({ units }) => units !== 0)]
}

/** What the books hold as not sold any more. Its goods may still be with their buyer. */
const isGivenUp = ({ archived_at, status }: OrderRecord) => archived_at !== null || status === 'refunded'

/** Whether an order's units are promised, taken from the shelf, or neither. */
function holdOf(shop: Shop, order: OrderRecord): 'reserved' | 'taken' | null {
  const isTaken = order.stock.some((line) => line.taken > 0)
  if (order.is_held || order.status === 'draft' || order.status === 'cancelled') return null
  // What such an order had sent out is not back on the shelf.
  if (isGivenUp(order)) {
    return order.stock.length > 0 && hasLeft(shop, order) ? 'taken' : null
  }
  const isDue = {
    order_created: true,
    order_paid: duesOf(order).payment_status === 'paid',
    order_fulfilled: order.fulfillment_status?.endsWith('delivered'),
  }
  return isTaken || isDue[settings(shop).stock_deduction_point] ? 'taken' : 'reserved'
}

/** What the ledger is to hold for an order: its lines, and nothing of what it no longer has. */
function wantedStock(shop: Shop, order: OrderRecord): OrderStock[] {
  const hold = holdOf(shop, order)
  const wanted = order.stock.map((line) => ({ ...line, reserved: 0, taken: 0 }))
  if (!hold) return wanted
  for (const { product_id, product_variant_id, quantity, returned } of order.items) {
    let line = wanted.find((one) => isSame(one, { product_id, product_variant_id }))
    if (!line) {
      line = { product_id, product_variant_id, warehouse_id: order.warehouse_id, reserved: 0, taken: 0 }
      wanted.push(line)
    }
    line[hold] += quantity - returned
  }
  if (!isGivenUp(order)) return wanted
  // What a count has found of it lies on the shelf again.
  return wanted.map((line) => {
    const { reserved = 0, taken = 0 } = order.stock.find((one) => isSame(one, line)) ?? {}
    return { ...line, taken: Math.min(line.taken, reserved + taken) }
  })
}

/** Where stock is not counted any more, an order takes nothing, and still gives back what it holds. */
function countedStock(shop: Shop, order: OrderRecord, line: OrderStock): OrderStock {
  if (products(shop).get(line.product_id)?.track_inventory) return line
  const { reserved = 0, taken = 0 } = order.stock.find((one) => isSame(one, line)) ?? {}
  return { ...line, reserved: Math.min(line.reserved, reserved), taken: Math.min(line.taken, taken) }
}

/** What has to move until the ledger holds a line as it is wanted, and in which warehouse. */
function moveTo(shop: Shop, order: OrderRecord, line: OrderStock) {
  const held = order.stock.find((one) => isSame(one, line))
  const take = line.taken - (held?.taken ?? 0)
  const reserve = line.reserved - (held?.reserved ?? 0)
  const more = take + reserve

  // What comes back to a warehouse that is gone by now goes to another one.
  const rows = stockRows(shop).where((row) => isSame(row, line) && warehouses(shop).get(row.warehouse_id) !== undefined)
  const free = (row: StockRow) => row.quantity - row.reserved
  const row =
    rows.find((one) => one.warehouse_id === line.warehouse_id) ??
    rows.find((one) => free(one) >= more) ??
    [...rows].sort((a, b) => free(b) - free(a))[0]
  const warehouse_id = row?.warehouse_id ?? warehouses(shop).get(line.warehouse_id)?.id ?? null
  return {
    line: { ...line, warehouse_id },
    take,
    reserve,
    free: row ? free(row) : 0,
    /** Others lie in another warehouse, where the order doesn't take them from. */
    hasOthers: rows.some((one) => one !== row && free(one) > 0),
    /** More is asked for than is free. */
    isShort: more > 0 && !(row && free(row) >= more),
    /** What was promised is no longer there. */
    isGone: take > 0 && !(row && row.quantity >= take),
  }
}

function shortage(shop: Shop, { line, free, hasOthers }: ReturnType<typeof moveTo>, advice = '') {
  const where = hasOthers ? ` from ${warehouseName(shop, line.warehouse_id).name}. Move the others there first` : ''
  return wrongField(
    'items',
    `Only ${Math.max(0, free)} of ${goodsName(namesOf(shop, line))} can be sold${where}.${advice}`,
  )
}

/** What has to move until the ledger holds an order as it is wanted. */
const movesOf = (shop: Shop, order: OrderRecord) =>
  wantedStock(shop, order)
    .map((line) => countedStock(shop, order, line))
    .map((line) => moveTo(shop, order, line))

/** What a new order asks for beyond what is free in the warehouse that it takes from. */
export const shortagesOf = (shop: Shop, order: OrderRecord): OversoldLine[] =>
  movesOf(shop, order)
    .filter(({ isShort }) => isShort)
    .map(({ line, free, take, reserve }) => ({
      name: goodsName(namesOf(shop, line)),
      available: Math.max(0, free),
      requested: take + reserve,
    }))

export interface Following {
  /** Takes more than there is. */
  oversell?: boolean
  /** Hands the goods over, so that they must be there. */
  isHandover?: boolean
  /** What to do where the stock refuses. */
  advice?: string
}

/**
 * Brings the stock ledger in line with an order. Either every line can be had, or nothing moves. Whoever only pays is
 * never refused: of what was promised to him and is gone meanwhile, the missing units stand below zero.
 */
export function followStock(
  shop: Shop,
  order: OrderRecord,
  { oversell = false, isHandover = false, advice }: Following = {},
) {
  const moves = movesOf(shop, order)
  const short = moves.find((move) => move.isShort || (isHandover && move.isGone))
  if (short && !oversell) throw shortage(shop, short, advice)

  for (const { line, take, reserve } of moves) {
    if (reserve) reserveStock(shop, { ...line, quantity: reserve, isRecorded: true, isHeld: true })
    if (!take) continue
    moveStock(shop, {
      ...line,
      type: take > 0 ? 'sale' : 'return',
      quantity: -take,
      reference: order.order_number,
      cost: order.items.find((item) => isSame(item, line))?.cost,
      isRecorded: true,
      isHeld: true,
      allowNegative: true,
    })
  }
  order.stock = moves.map((move) => move.line).filter((line) => line.reserved > 0 || line.taken > 0)
  followShelf(shop, order)
}

/** Writes units off that an order gave back but that cannot be sold again: out of the lots to which they returned. */
export function writeOff(shop: Shop, order: OrderRecord, units: OrderStock[], reason: string) {
  for (const { taken, reserved, ...line } of units) {
    const back = movements(shop)
      .newest()
      .find((one) => one.type === 'return' && one.reference === order.order_number && isAt(line, one))
    moveStock(shop, {
      ...line,
      type: 'waste',
      quantity: -(taken + reserved),
      reason,
      reference: order.order_number,
      cost: order.items.find((item) => isSame(item, line))?.cost,
      lots: back?.lots,
      isRecorded: true,
      isHeld: true,
      allowNegative: true,
    })
  }
}

/** What refunded and deleted orders still hold of the stock, each line with its order. */
export const heldBack = (shop: Shop) =>
  orders(shop)
    .where(isGivenUp)
    .flatMap((order) => order.stock.filter(({ taken }) => taken > 0).map((line) => ({ order, line })))

/** Puts such goods back into the stock, as far as they were found. That is no gain: the books have taken their cost back. */
export function takeBack(shop: Shop, { quantity, ...found }: Omit<Move, 'type'>) {
  let left = quantity
  return heldBack(shop).flatMap(({ order, line }) => {
    const units = isSame(line, { product_variant_id: null, ...found }) ? Math.min(left, line.taken) : 0
    if (units <= 0) return []
    left -= units
    line.taken -= units
    const { cost } = order.items.find((item) => isSame(item, line)) ?? {}
    const back = { type: 'return', quantity: units, reference: order.order_number, cost, isRecorded: true } as const
    return moveStock(shop, { ...found, ...back }) ?? []
  })
}
