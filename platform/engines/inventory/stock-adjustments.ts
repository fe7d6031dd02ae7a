import { priceOf } from '@/data/catalogue/products'
import { cents } from '../../core/money'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { entryFor } from '../../records/books'
import { products, variantOf } from '../../records/stock'
import { postPurchase, postSale } from '../books/book-events'
import { takeBack } from '../orders/order-stock'
import { lostIn } from './restocking'
import { moveStock } from './stock'
import { averageCost } from './unit-costs'

interface Adjustment {
  product_id: number
  product_variant_id?: number | null
  warehouse_id?: number | null
  /** An "adjustment" is signed; the others say the direction themselves. */
  type: 'in' | 'out' | 'waste' | 'adjustment'
  quantity: number
  unit_cost?: number | string | null
  reason?: string | null
  /** Records what came in as an expense, and what went out as an income. */
  sync_to_accounts?: boolean
}

/** Changes stock by hand, and the books with it where that is wanted. */
export function adjustStock(shop: Shop, { quantity: added, unit_cost, sync_to_accounts, ...change }: Adjustment) {
  const product = products(shop).find(change.product_id)
  if (change.type !== 'adjustment' && !(added > 0)) {
    throw wrongField('quantity', 'Type a quantity above zero.')
  }
  const isOut = change.type === 'out' || change.type === 'waste'
  // What is added without being bought may be what a buyer has brought back.
  const back =
    isOut || sync_to_accounts || !product.track_inventory ? [] : takeBack(shop, { ...change, quantity: added })
  const quantity = added + lostIn(back)
  if (quantity === 0 && back.length > 0) return back.at(-1)
  const reference = sync_to_accounts ? `ADJ-${shop.world.nextId('stock_adjustments')}` : null
  const movement = moveStock(shop, { ...change, quantity: isOut ? -quantity : quantity, cost: unit_cost, reference })
  if (movement && movement.quantity > 0 && cents(unit_cost)) {
    averageCost(shop, movement, { quantity, worth: quantity * cents(unit_cost) })
  }
  if (!movement || !reference) return movement

  const cost = cents(movement.cost) * quantity
  if (change.type === 'in') postPurchase(shop, entryFor(shop, 'expense', reference), cost)
  if (change.type === 'out') {
    const listed = variantOf(shop, product, change.product_variant_id) ?? product
    const amount = cents(priceOf(listed)) * quantity
    postSale(shop, entryFor(shop, 'income', reference), { amount, cost })
  }
  return movement
}
