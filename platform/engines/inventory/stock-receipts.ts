import { countOf } from '@/lib/count-of'
import { invalid, wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { lots, products, serials } from '../../records/stock'
import { moveLots, moveStock } from './stock'

interface Receipt {
  product_id: number
  product_variant_id?: number | null
  warehouse_id?: number | null
  type: 'in' | 'purchase'
  quantity: number
  cost?: number | string
  reference?: string
  /** For expiry-tracked products, whose goods become a lot of their own. */
  lot_number?: string | null
  expiry_date?: string | null
  /** For serial-tracked products. */
  serials?: string[]
  at?: string
}

export const refuseKnownSerial = (shop: Shop, serial: string, id?: number) => {
  if (!serials(shop).first((one) => one.serial === serial && one.id !== id)) return
  throw wrongField('serial', `The serial number ${serial} is there already.`)
}

/** Takes goods in, with their lot and their serial numbers. */
export function receiveStock(shop: Shop, { lot_number, expiry_date, serials: numbers = [], ...receipt }: Receipt) {
  if (!(receipt.quantity > 0)) throw wrongField('quantity', 'Type a quantity above zero.')
  for (const serial of numbers) refuseKnownSerial(shop, serial)
  if (new Set(numbers).size < numbers.length) throw invalid('The same serial number was typed twice.')
  if (numbers.length > 0 && numbers.length !== receipt.quantity) {
    throw wrongField('serials', `Type ${countOf(receipt.quantity, 'serial number')} for as many units, or none at all.`)
  }

  const movement = moveStock(shop, { ...receipt, isRecorded: receipt.type === 'purchase' })
  if (!movement) return
  const { created_at, quantity, ...place } = movement
  const key = {
    product_id: place.product_id,
    product_variant_id: place.product_variant_id,
    warehouse_id: place.warehouse_id,
  }
  if (products(shop).find(receipt.product_id).tracks_expiry) {
    const lot = lots(shop).add({
      ...key,
      lot_number: lot_number || `LOT-${movement.id}`,
      quantity: 0,
      expiry_date: expiry_date ?? null,
      received_at: created_at,
      receipt_id: movement.id,
    })
    movement.lots = moveLots(shop, key, quantity, [{ id: lot.id, quantity }])
  }
  for (const serial of numbers) {
    serials(shop).add({ ...key, serial, status: 'in_stock', warranty_until: null, notes: null, created_at })
  }
  return movement
}
