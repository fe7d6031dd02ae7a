import type { WasteInput } from '@/data/inventory/inventory'
import { countOf } from '@/lib/count-of'
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { isAt, type Movement, movements } from '../../records/stock'
import { moveStock, takenFromLots } from './stock'

/** Units thrown away less those that were taken back. */
export const lostIn = (some: Movement[]) => -some.reduce((total, { quantity }) => total + quantity, 0)

export type Restocking = Partial<WasteInput> & { waste_movement_id?: number; quantity: number }

/** The entries that are meant: the one that is named, or all of a place, the latest first. */
function wasteOf(
  shop: Shop,
  { waste_movement_id, product_id = 0, product_variant_id = null, warehouse_id }: Restocking,
) {
  if (waste_movement_id) return [movements(shop).find(waste_movement_id)]
  const place = { product_id, product_variant_id, warehouse_id: warehouse_id ?? 0 }
  return movements(shop)
    .newest()
    .filter((one) => isAt(one, place))
}

/** Takes back what was thrown away, into its lots and at its cost. Each restock names the entry that it takes back. */
export function restock(shop: Shop, asked: Restocking, at?: string) {
  const { quantity, reason } = asked
  const wasted = wasteOf(shop, asked)
    .filter(({ type }) => type === 'waste')
    .map((entry) => {
      const reference = `WASTE-${entry.id}`
      const about = movements(shop).where((one) => one === entry || one.reference === reference)
      return { entry, reference, units: lostIn(about), lots: takenFromLots(about) }
    })
  const most = wasted.reduce((all, { units }) => all + units, 0)
  if (!(quantity > 0 && quantity <= most)) {
    const text = most ? `Between 1 and ${countOf(most, 'unit')} can be taken back.` : 'Nothing is left to take back.'
    throw wrongField('quantity', text)
  }
  let left = quantity
  let movement: Movement | undefined
  for (const { entry, reference, units, lots } of wasted) {
    const part = Math.min(left, units)
    if (part === 0) continue
    left -= part
    const isBooked = entry.is_booked
    const move = { type: 'restock', quantity: part, reason, reference, lots, isBooked, at, isRecorded: true } as const
    movement = moveStock(shop, { ...entry, ...move })
  }
  return movement
}
