import type { ZodMiniType } from 'zod/mini'
import { trail } from '../../core/activity'
import type { Call } from '../../core/call'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { defaultWarehouse, type Movement, movements, products, warehouses } from '../../records/stock'
import { showMovement } from './stock-answers'
import { stockLines, unitsOf } from './stock-figures'

/** Runs a change of a product's stock, which must be one that is counted, and keeps in the audit trail what it changed in each warehouse. */
export function trailStock<Result>(call: Call, product_id: number, change: () => Result) {
  const { shop } = call
  const unitsByWarehouse = () =>
    Object.fromEntries(
      warehouses(shop)
        .all()
        .map(({ id, name }) => [
          name,
          unitsOf(stockLines(shop, (row) => row.product_id === product_id && row.warehouse_id === id)),
        ]),
    )
  const { id, name: label, track_inventory } = products(shop).find(product_id)
  if (!track_inventory) {
    throw wrongField('product_id', `The stock of ${label} is not counted.`)
  }
  const before = unitsByWarehouse()
  const result = change()
  trail(call, 'updated', { type: 'product', id, label }, before, unitsByWarehouse())
  return result
}

interface Moved {
  product_id?: number
  warehouse_id?: number | null
  waste_movement_id?: number
}

/**
 * A call that moves the stock of the product that it names, or whose waste it takes back, and answers the entry.
 * Without a warehouse it means the default one, wherever the product is usually kept.
 */
export const moving =
  <Body extends Moved>(
    shape: ZodMiniType<Body>,
    move: (shop: Shop, body: Body & { warehouse_id?: number }) => Movement | undefined,
  ) =>
  (call: Call) => {
    const { shop } = call
    const asked = call.read(shape)
    const body = { ...asked, warehouse_id: asked.warehouse_id ?? defaultWarehouse(shop) }
    const product_id = body.product_id ?? movements(shop).find(body.waste_movement_id).product_id
    const movement = trailStock(call, product_id, () => move(shop, body))
    return { data: movement && showMovement(shop, movement) }
  }
