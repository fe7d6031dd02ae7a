/*
 * Adds the finer detail on top of stock that is already booked: waste, a sale below zero, lots
 * with expiry dates, serial numbers and shelf codes. The movements come first because lots and
 * serial numbers are sized by the quantity they find in the first warehouse. The products must
 * therefore exist and be stocked before this runs.
 */
import { addDays } from '../../core/clock'
import type { Shop } from '../../core/world'
import { findStock, lots, lotsOf, type StockKey, serials, warehouses } from '../../records/stock'
import { restock } from '../inventory/restocking'
import { moveStock } from '../inventory/stock'
import { findSku } from '../orders/order-lines'

/** Where a product lies in the shop. */
function placeOf(shop: Shop, sku: string): StockKey {
  const found = findSku(shop, sku)
  if (!found) throw new Error(`There is no ${sku}`)
  return { ...found, warehouse_id: warehouses(shop).all()[0].id }
}

/** Code, units, days ago, why. */
const WASTE: [string, number, number, string][] = [
  ['MUG-CER', 4, 64, 'Broken on the way'],
  ['KID-TEE', 2, 31, 'Misprint'],
  ['SOA-NIM', 6, 12, 'Wet box'],
  ['JAR-SPC', 1, 3, 'Cracked lid'],
]

/** Days until each lot expires, with its units. What is left over has no lot. */
const LOTS: Record<string, [days: number | null, units: number][]> = {
  'SOA-NIM': [
    [-9, 8],
    [4, 24],
    [22, 30],
    [210, 60],
  ],
  'OIL-COC': [
    [-3, 5],
    [17, 12],
    [320, 40],
  ],
  'CRE-ALO': [
    [6, 9],
    [95, 30],
    [null, 12],
  ],
}

/**
 * Product code to the beginning of its serial numbers; the keys also decide which products get
 * any.
 */
const SERIALS: Record<string, string> = { 'RIC-18L': 'RC18', 'FAN-TAB': 'TF12' }

const SHELVES: Record<string, string> = { 'SAR-TNG': 'A-01', 'SAR-HSL': 'A-02', 'GAM-COT': 'C-07', 'MUG-CER': 'K-11' }

const morning = (shop: Shop, daysAgo: number) => `${addDays(shop.today(), -daysAgo)}T05:30:00.000Z`

function seedLots(shop: Shop, sku: string) {
  const place = placeOf(shop, sku)
  // Units that no lot covers yet. Lots that exist already are taken off first, so that the new
  // ones do not count the same units twice.
  let free = (findStock(shop, place)?.quantity ?? 0) - lotsOf(shop, place).reduce((sum, lot) => sum + lot.quantity, 0)
  for (const [index, [days, units]] of LOTS[sku].entries()) {
    // A lot gets no more than what is still free. With 50 units free, SOA-NIM gets 8, 24 and 18,
    // and its fourth lot is skipped. Earlier entries in LOTS thus have priority.
    const quantity = Math.min(units, free)
    free -= quantity
    if (quantity === 0) continue
    lots(shop).add({
      ...place,
      lot_number: days === null ? null : `${sku.slice(0, 3)}-${index + 1}`,
      quantity,
      expiry_date: days === null ? null : addDays(shop.today(), days),
      received_at: morning(shop, 120 - index * 20),
    })
  }
}

function seedSerials(shop: Shop, sku: string) {
  const place = placeOf(shop, sku)
  const inStock = findStock(shop, place)?.quantity ?? 0
  // One number for each unit in stock keeps the serials equal to the stock count; the four others
  // are units that no longer count. With 12 in stock this makes 16.
  const statuses = [...Array(inStock).fill('in_stock'), 'sold', 'sold', 'returned', 'damaged'] as const
  for (const [index, status] of statuses.entries()) {
    // The step of 13 keeps the numbers of a product distinct: RC1840817, RC1840830 and so on. Each
    // warranty ends 9 days before the previous one.
    serials(shop).add({
      ...place,
      serial: `${SERIALS[sku]}${String(40817 + index * 13)}`,
      status,
      warranty_until: addDays(shop.today(), 365 - index * 9),
      notes: status === 'damaged' ? 'Dent on the lid' : null,
      created_at: morning(shop, 90),
    })
  }
}

/** Lots, serial numbers, waste and the other states that only the stock screens show. */
export function seedInventory(shop: Shop) {
  // WASTE lists units as positive numbers; the minus sign here makes them leave the stock.
  for (const [sku, units, daysAgo, reason] of WASTE) {
    moveStock(shop, { ...placeOf(shop, sku), type: 'waste', quantity: -units, reason, at: morning(shop, daysAgo) })
  }
  // Brings back one of the two misprinted shirts a day after they were written off.
  restock(shop, { ...placeOf(shop, 'KID-TEE'), quantity: 1, reason: 'Sold as a second' }, morning(shop, 30))
  // BOT-STL opens with no units, so this sale needs allowNegative to take the stock below zero.
  moveStock(shop, {
    ...placeOf(shop, 'BOT-STL'),
    type: 'sale',
    quantity: -3,
    reason: 'Sold before the delivery was entered',
    allowNegative: true,
    at: morning(shop, 1),
  })
  for (const sku of Object.keys(LOTS)) seedLots(shop, sku)
  for (const sku of Object.keys(SERIALS)) seedSerials(shop, sku)
  for (const [sku, code] of Object.entries(SHELVES)) {
    // The code is written straight onto the stock row; a product without a row in the first
    // warehouse is passed over.
    const row = findStock(shop, placeOf(shop, sku))
    if (row) row.storage_code = code
  }
}
