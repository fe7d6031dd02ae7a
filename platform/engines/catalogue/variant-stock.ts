import type { Shop } from '../../core/world'
import { lots, type ProductRecord, type StockKey, serials, stockRows, type VariantRecord } from '../../records/stock'
import { moveStock, takenFromLots } from '../inventory/stock'
import { batchAt } from '../inventory/stock-transfers'

// What becomes of a product's units when it is divided into variants, or its variants are cut anew.

export const rowsOf = (shop: Shop, product_id: number, variant_id: number | null) =>
  stockRows(shop).where((row) => row.product_id === product_id && row.product_variant_id === variant_id)

export const onHand = (...place: Parameters<typeof rowsOf>) =>
  rowsOf(...place).reduce((total, row) => total + row.quantity, 0)

/** Brings the units of a variant in all warehouses to the figure that somebody has counted. */
export function countStock(shop: Shop, { id, product_id }: VariantRecord, units: number) {
  const rows = rowsOf(shop, product_id, id)
  let missing = units - onHand(shop, product_id, id)
  const move = (quantity: number, warehouse_id?: number) => {
    if (quantity === 0) return
    const place = { product_id, product_variant_id: id, warehouse_id }
    moveStock(shop, { ...place, type: 'adjustment', quantity, reason: 'Counted' })
    missing -= quantity
  }
  for (const row of rows) if (missing < 0 && row.quantity > 0) move(Math.max(missing, -row.quantity), row.warehouse_id)
  move(missing)
}

/**
 * Takes the units of a product, or variant, out of the stock, but for those that open orders have reserved. Answers what
 * stood where.
 */
export function clearStock(shop: Shop, product_id: number, product_variant_id: number | null, reason: string) {
  return rowsOf(shop, product_id, product_variant_id).flatMap(({ warehouse_id, quantity, reserved }) => {
    const units = quantity - Math.max(0, Math.min(quantity, reserved))
    if (units === 0) return []
    const place = { product_id, product_variant_id, warehouse_id }
    const movement = moveStock(shop, { ...place, type: 'adjustment', quantity: -units, reason, isHeld: true })
    return [{ warehouse_id, units, lots: takenFromLots(movement ? [movement] : []) }]
  })
}

type Piles = ReturnType<typeof clearStock>

/** Gives units of a pile to other goods of the same product, with their batches. */
export function handOn(
  shop: Shop,
  pile: Piles[number],
  goods: Pick<StockKey, 'product_id' | 'product_variant_id'>,
  units: number,
) {
  const place = { ...goods, warehouse_id: pile.warehouse_id }
  let left = units
  const given = pile.lots.flatMap((share) => {
    const quantity = Math.min(left, share.quantity)
    if (quantity === 0) return []
    left -= quantity
    share.quantity -= quantity
    return [{ id: batchAt(shop, lots(shop).find(share.id), place).id, quantity }]
  })
  moveStock(shop, { ...place, type: 'in', quantity: units, reason: 'Opening stock', lots: given })
  pile.units -= units
}

/** Gives a new variant its first units: where those stood that have just been cleared, and the rest in the usual place. */
export function openVariant(shop: Shop, variant: VariantRecord, stock: number, piles: Piles) {
  const { id, product_id } = variant
  const goods = { product_id, product_variant_id: id }
  let left = stock - onHand(shop, product_id, id)
  for (const pile of piles) {
    const quantity = Math.max(0, Math.min(left, pile.units))
    if (quantity === 0) continue
    handOn(shop, pile, goods, quantity)
    left -= quantity
  }
  if (left < 0) countStock(shop, variant, stock)
  else if (left > 0) moveStock(shop, { ...goods, type: 'in', quantity: left, reason: 'Opening stock' })
}

/**
 * Lets serial numbers follow their units from some variants, or the undivided product, where all became one thing. Which
 * of several a unit became, only somebody who has it in the hand can tell: its number stays as it was.
 */
export function handOnSerials(shop: Shop, product: ProductRecord, former: (number | null)[], opened: VariantRecord[]) {
  const heirs = opened.filter(({ id }) => onHand(shop, product.id, id) > 0)
  const isWhole = product.variants.length === 0
  if (!isWhole && heirs.length !== 1) return
  const isMeant = (id: number | null) => isWhole || former.includes(id)
  for (const unit of serials(shop).where((one) => one.product_id === product.id && one.status === 'in_stock')) {
    if (isMeant(unit.product_variant_id)) unit.product_variant_id = isWhole ? null : heirs[0].id
  }
}
