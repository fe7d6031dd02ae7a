import type { StockMovementType } from '@/data/inventory/inventory'
import { cents, money } from '../../core/money'
import { invalid, notFound, wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { settings } from '../../records/settings'
import {
  defaultWarehouse,
  findStock,
  goodsName,
  isAt,
  type LotRecord,
  type LotShare,
  lots,
  lotsOf,
  type Movement,
  movements,
  products,
  type StockKey,
  stockRows,
  variantOf,
  warehouses,
} from '../../records/stock'
import { postWaste } from '../books/book-events'

interface Place {
  product_id: number
  product_variant_id?: number | null
  /** Without one: the product's own warehouse, else the store's default. */
  warehouse_id?: number | null
  /** An order or another record names it, so that it may be a variant that was removed since. */
  isRecorded?: boolean
  /** Units are taken off the shelf. What lies there can leave it, also of a variant that was removed since. */
  isLeaving?: boolean
  /** The ledger holds it from the time when the product's stock was counted, and can still give it back. */
  isHeld?: boolean
}

export interface Move extends Place {
  type: StockMovementType
  /** Below zero takes stock away. */
  quantity: number
  reason?: string | null
  reference?: string | null
  /** Of one unit; what the product costs now, unless told. */
  cost?: number | string | null
  /**
   * The lots that give or take, each at most so much. Without them goods leave as `lotsToGive` says, and those that come
   * back under the reference under which they left return to theirs.
   */
  lots?: LotShare[]
  allowNegative?: boolean
  /** Whether the books hold what this loses or finds at its cost. Of waste they do unless the shop keeps them by hand. */
  isBooked?: boolean
  /** The moment at which it happened; now, unless told. */
  at?: string
}

/** The product, its variant and the warehouse that are meant; undefined where the product's stock is not counted. */
function placeOf(shop: Shop, { product_id, product_variant_id, warehouse_id, ...why }: Place) {
  const product = products(shop).find(product_id)
  if (!product.track_inventory && !why.isHeld) return
  const variant = variantOf(shop, product, product_variant_id)
  const isOffered = variant ? product.variants.includes(variant) : product.variants.length === 0
  const warehouse = warehouses(shop).find(warehouse_id ?? product.warehouse_id ?? defaultWarehouse(shop))
  const key: StockKey = { product_id, product_variant_id: product_variant_id ?? null, warehouse_id: warehouse.id }
  const row = findStock(shop, key)
  if (!isOffered && !why.isRecorded && !(why.isLeaving && row && row.quantity > 0)) {
    if (product_variant_id) throw notFound('This variant')
    throw invalid(`Choose a variant of ${product.name}.`, { product_variant_id: 'Choose a variant.' })
  }
  const name = goodsName({ product, variant })
  return { key, row, name, warehouse, cost: variant?.cost_price ?? product.cost_price }
}

const openRow = (shop: Shop, key: StockKey) =>
  stockRows(shop).add({
    ...key,
    quantity: 0,
    reserved: 0,
    storage_code: null,
    threshold: null,
  })

/** Lists a product, or variant, in a warehouse before anything of it is there. */
export function openStock(shop: Shop, where: Place) {
  const place = placeOf(shop, where)
  if (place && !place.row) openRow(shop, place.key)
}

/** What some entries took from each lot and have not brought back. */
export function takenFromLots(entries: Movement[]): LotShare[] {
  const taken = new Map<number, number>()
  for (const { id, quantity } of entries.flatMap((one) => one.lots)) taken.set(id, (taken.get(id) ?? 0) - quantity)
  return [...taken].map(([id, quantity]) => ({ id, quantity }))
}

/** Units on the shelf that lie in no lot. */
const looseUnits = (shop: Shop, key: StockKey) =>
  lotsOf(shop, key).reduce((left, lot) => left - lot.quantity, findStock(shop, key)?.quantity ?? 0)

/**
 * What goods leave each lot when nobody says from which. Sold and moved are those that expire first, and at the very end
 * what has expired, since nobody sells that. Waste is the oldest. A correction takes what has expired, which was thrown
 * away, and then what came in last, which was miscounted: so the lots that expire next keep their warning.
 */
export function lotsToGive(
  shop: Shop,
  key: StockKey,
  { type, quantity, day = shop.today() }: { type: StockMovementType; quantity: number; day?: string },
): LotShare[] {
  const held = lotsOf(shop, key)
  const isOver = (lot: LotRecord) => lot.expiry_date !== null && lot.expiry_date < day
  const over = held.filter(isOver)
  const good = held.filter((lot) => !isOver(lot))
  const newest = [...good].sort((a, b) => b.received_at.localeCompare(a.received_at) || b.id - a.id)
  const loose = { id: null, quantity: looseUnits(shop, key) }
  const isWanted = type === 'sale' || type === 'transfer'
  const inTurn = isWanted ? [...good, loose, ...over] : type === 'waste' ? held : [...over, loose, ...newest]
  let left = quantity
  return inTurn.flatMap(({ id, quantity: most }) => {
    const units = Math.max(0, Math.min(left, most))
    left -= units
    return id && units ? [{ id, quantity: units }] : []
  })
}

/** Lets lots give or take units that have left their shelf, or come to it, and answers which did. */
export function moveLots(shop: Shop, key: StockKey, quantity: number, wanted: LotShare[]): LotShare[] {
  // Of goods that were sold before they came, only the rest lies there.
  let left = quantity < 0 ? -quantity : Math.min(quantity, looseUnits(shop, key))
  return wanted.flatMap(({ id, quantity: most }) => {
    const units = Math.min(left, most)
    if (units <= 0) return []
    left -= units
    const moved = quantity < 0 ? -units : units
    lots(shop).find(id).quantity += moved
    return [{ id, quantity: moved }]
  })
}

/**
 * The one way by which stock changes: changes the stock row and appends the ledger entry, which it answers.
 * Products whose stock is not counted are left alone.
 */
export function moveStock(shop: Shop, move: Move) {
  const { type, quantity, reason = null, reference = null, cost, allowNegative = false } = move
  const { at: created_at = shop.stamp() } = move
  const place = placeOf(shop, { ...move, isLeaving: quantity < 0 })
  if (!place) return
  if (!Number.isSafeInteger(quantity) || quantity === 0) {
    throw wrongField('quantity', 'Type a whole quantity.')
  }
  const onHand = place.row?.quantity ?? 0
  if (quantity < 0 && onHand + quantity < 0 && !allowNegative) {
    throw wrongField('quantity', `Only ${Math.max(onHand, 0)} of ${place.name} are on hand at ${place.warehouse.name}.`)
  }

  // What was written off stays away.
  const leftBefore = () =>
    movements(shop).where((one) => one.reference === reference && one.type !== 'waste' && isAt(one, place.key))
  const usual = () => {
    if (quantity > 0) return reference ? takenFromLots(leftBefore()) : []
    return lotsToGive(shop, place.key, { type, quantity: -quantity, day: shop.dayOf(created_at) })
  }
  const wanted = move.lots ?? usual()
  const row = place.row ?? openRow(shop, place.key)
  row.quantity += quantity
  const movement = movements(shop).add({
    ...place.key,
    created_at,
    type,
    quantity,
    reason,
    reference,
    cost: money(cost ?? place.cost),
    lots: moveLots(shop, place.key, quantity, wanted),
    is_booked: type === 'waste' ? settings(shop).auto_sync_accounting : move.isBooked,
  })
  if (movement.is_booked) postWaste(shop, -cents(movement.cost) * quantity, reason, created_at)
  return movement
}

/** Promises units to an open order, or gives them free again with a quantity below zero. */
export function reserveStock(shop: Shop, { quantity, ...where }: Place & { quantity: number }) {
  const place = placeOf(shop, where)
  if (!place) return
  const row = place.row ?? openRow(shop, place.key)
  row.reserved = Math.max(0, row.reserved + quantity)
}

/** Units that can still be sold in all warehouses; null where the product's stock is not counted. */
export function availableStock(shop: Shop, product_id: number, product_variant_id?: number | null) {
  if (!products(shop).find(product_id).track_inventory) return null
  return stockRows(shop)
    .where(
      (row) => row.product_id === product_id && (!product_variant_id || row.product_variant_id === product_variant_id),
    )
    .reduce((total, row) => total + row.quantity - row.reserved, 0)
}
