import type { StockTransfer } from '@/data/inventory/inventory'
import { invalid, wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { findStock, isAt, type LotRecord, lots, lotsOf, type StockKey, serials, warehouses } from '../../records/stock'
import { lotsToGive, moveStock } from './stock'

/** The lot of the same number and date in another place. */
export function batchAt(shop: Shop, { id: _, ...batch }: LotRecord, at: StockKey) {
  const known = lotsOf(shop, at).find(
    (one) => one.lot_number === batch.lot_number && one.expiry_date === batch.expiry_date,
  )
  return known ?? lots(shop).add({ ...batch, ...at, quantity: 0 })
}

/** Brings units of a lot to another warehouse, where they keep their number and their date. */
export function transferLot(shop: Shop, lot: LotRecord, warehouse_id: number, quantity: number, reason?: string) {
  const { product_id, product_variant_id } = lot
  const arrived = batchAt(shop, lot, { product_id, product_variant_id, warehouse_id })
  moveStock(shop, { ...lot, isRecorded: true, type: 'transfer', quantity: -quantity, reason, lots: [lot] })
  moveStock(shop, {
    ...arrived,
    isRecorded: true,
    type: 'transfer',
    quantity,
    reason,
    lots: [{ id: arrived.id, quantity }],
  })
  return arrived
}

/** Brings goods to another warehouse, with their lots where they have some. */
export function transferStock(shop: Shop, { from_warehouse_id, to_warehouse_id, quantity, ...goods }: StockTransfer) {
  if (from_warehouse_id === to_warehouse_id) {
    throw invalid('Choose two different warehouses.', { to_warehouse_id: 'Choose another warehouse.' })
  }
  if (!(quantity > 0)) throw wrongField('quantity', 'Type a quantity above zero.')
  warehouses(shop).find(to_warehouse_id)

  const { product_variant_id = null } = goods
  const source = { ...goods, product_variant_id, warehouse_id: from_warehouse_id }
  const target = { ...source, warehouse_id: to_warehouse_id }
  const isEnough = (findStock(shop, source)?.quantity ?? 0) >= quantity
  let left = quantity
  for (const { id, quantity: units } of isEnough ? lotsToGive(shop, source, { type: 'transfer', quantity }) : []) {
    transferLot(shop, lots(shop).find(id), to_warehouse_id, units, goods.reason)
    left -= units
  }
  if (left > 0) {
    moveStock(shop, { ...source, type: 'transfer', quantity: -left, lots: [] })
    moveStock(shop, { ...target, type: 'transfer', quantity: left, isRecorded: true })
  }
  // Which single units have gone is only known once all have.
  if (findStock(shop, source)?.quantity !== 0) return
  const numbersAt = (place: StockKey) => serials(shop).where((one) => one.status === 'in_stock' && isAt(one, place))
  const going = numbersAt(source)
  // More numbers than pieces: some of them were sold, and nobody has said which.
  if (going.length + numbersAt(target).length > (findStock(shop, target)?.quantity ?? 0)) return
  for (const unit of going) unit.warehouse_id = to_warehouse_id
}
