import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { findStock, lots, lotsOf, movements, products, serials, stockRows, warehouses } from '../../records/stock'
import { findSku } from '../orders/order-lines'
import { availableStock, moveStock, reserveStock } from './stock'
import { stockLines, stockValue } from './stock-figures'
import { receiveStock } from './stock-receipts'
import { transferStock } from './stock-transfers'

test('ledger and shelves agree in the seeded shop, and so do all screens that add them up', async () => {
  const { shop, send } = platformClient()
  for (const row of stockRows(shop).all()) {
    const moved = movements(shop)
      .where(
        (one) =>
          one.product_id === row.product_id &&
          one.product_variant_id === row.product_variant_id &&
          one.warehouse_id === row.warehouse_id,
      )
      .reduce((total, one) => total + one.quantity, 0)
    expect(row.quantity).toBe(moved)
    expect(lotsOf(shop, row).reduce((total, lot) => total + lot.quantity, 0)).toBeLessThanOrEqual(
      Math.max(0, row.quantity),
    )
  }

  const { data: summary } = await send('GET /v1/inventory/summary')
  const { data: map } = await send('GET /v1/inventory/warehouse-map')
  const { data: places } = await send('GET /v1/inventory/warehouses')
  const { data: list } = await send('GET /v1/catalog/products')
  const { data: deleted } = await send('GET /v1/catalog/products?status=archived')
  const sum = (values: number[]) => values.reduce((total, value) => total + value, 0)
  expect(summary.total_quantity).toBeGreaterThan(1000)
  expect(sum(map.rows.map((row: { total: number }) => row.total))).toBe(summary.total_quantity)
  expect(sum([...list, ...deleted].map((product: { stock: number }) => product.stock))).toBe(summary.total_quantity)
  expect(sum(places.map((one: { stock_totals: { total_quantity: number } }) => one.stock_totals.total_quantity))).toBe(
    summary.total_quantity,
  )
  expect(Number(summary.total_stock_value)).toBe(stockValue(stockLines(shop)))
})

test('nothing falls below zero unless it is allowed, and a refusal moves nothing', () => {
  const { shop } = platformClient()
  const product = products(shop).find(products(shop).first((one) => one.sku === 'KAN-NAK')?.id)
  const had = availableStock(shop, product.id) ?? 0
  const entries = movements(shop).all().length

  expect(() => moveStock(shop, { product_id: product.id, type: 'sale', quantity: -had - 100 })).toThrow(/are on hand/)
  expect(availableStock(shop, product.id)).toBe(had)
  expect(movements(shop).all()).toHaveLength(entries)

  reserveStock(shop, { product_id: product.id, quantity: 2 })
  expect(availableStock(shop, product.id)).toBe(had - 2)
  moveStock(shop, { product_id: product.id, type: 'sale', quantity: -had - 100, allowNegative: true })
  expect(availableStock(shop, product.id)).toBe(-102)
})

test('a product with variants moves by its variants, and an uncounted one not at all', () => {
  const { shop } = platformClient()
  const bySku = (sku: string) => products(shop).first((one) => one.sku === sku)?.id ?? 0
  expect(() => moveStock(shop, { product_id: bySku('TSH-BAS'), type: 'in', quantity: 1 })).toThrow(/Choose a variant/)
  expect(moveStock(shop, { product_id: bySku('GIF-WRP'), type: 'sale', quantity: -1 })).toBeUndefined()
  expect(availableStock(shop, bySku('GIF-WRP'))).toBeNull()
})

test('goods leave from the lot that expires first, and return to it', () => {
  const { shop } = platformClient()
  const cream = products(shop).first((one) => one.sku === 'CRE-ALO')
  const warehouse_id = warehouses(shop).all()[0].id
  const held = () =>
    lotsOf(shop, { product_id: cream?.id ?? 0, product_variant_id: null, warehouse_id }).map((lot) => lot.quantity)
  const [first, second, ...rest] = held()
  const sale = { product_id: cream?.id ?? 0, reference: 'ORD-1' }
  moveStock(shop, { ...sale, type: 'sale', quantity: -(first + 1) })
  expect(held()).toEqual([0, second - 1, ...rest])
  moveStock(shop, { ...sale, type: 'return', quantity: first })
  expect(held()).toEqual([first, second - 1, ...rest])
})

test('what has expired stays on the shelf while there is anything else to sell', async () => {
  const { shop, send } = platformClient()
  const { data: stall } = await send('POST /v1/inventory/warehouses', { name: 'Stall' })
  const soap = { product_id: findSku(shop, 'SOA-NIM')?.product_id ?? 0, warehouse_id: stall.id }
  const held = () => lotsOf(shop, { ...soap, product_variant_id: null }).map((lot) => lot.quantity)
  receiveStock(shop, { ...soap, type: 'in', quantity: 8, expiry_date: '2020-01-31' })
  receiveStock(shop, { ...soap, type: 'in', quantity: 5, expiry_date: '2040-01-31' })
  // Found by somebody who knew no date.
  moveStock(shop, { ...soap, type: 'adjustment', quantity: 2 })
  moveStock(shop, { ...soap, type: 'sale', quantity: -3 })
  expect(held()).toEqual([8, 2])
  transferStock(shop, { ...soap, from_warehouse_id: stall.id, to_warehouse_id: 1, quantity: 3 })
  expect(held()).toEqual([8, 0])
  moveStock(shop, { ...soap, type: 'sale', quantity: -2 })
  expect(held()).toEqual([7, 0])
})

test('a mistake that is corrected leaves the lots alone that expire next', async () => {
  const { shop, send } = platformClient()
  const { data: stall } = await send('POST /v1/inventory/warehouses', { name: 'Stall' })
  const soap = { product_id: findSku(shop, 'SOA-NIM')?.product_id ?? 0, warehouse_id: stall.id }
  const held = () => lotsOf(shop, { ...soap, product_variant_id: null }).map((lot) => lot.quantity)
  receiveStock(shop, { ...soap, type: 'in', quantity: 30, expiry_date: '2040-01-31' })
  moveStock(shop, { ...soap, type: 'adjustment', quantity: 400 })
  moveStock(shop, { ...soap, type: 'adjustment', quantity: -400 })
  expect(held()).toEqual([30])
  receiveStock(shop, { ...soap, type: 'in', quantity: 120, expiry_date: '2041-01-31' })
  moveStock(shop, { ...soap, type: 'out', quantity: -108 })
  expect(held()).toEqual([30, 12])
  moveStock(shop, { ...soap, type: 'waste', quantity: -2 })
  expect(held()).toEqual([28, 12])
})

test('of goods that were sold before they came, the lot holds only the rest', () => {
  const { shop } = platformClient()
  const place = { ...findSku(shop, 'CRE-ALO'), product_id: findSku(shop, 'CRE-ALO')?.product_id ?? 0, warehouse_id: 1 }
  const had = findStock(shop, { product_variant_id: null, ...place })?.quantity ?? 0
  moveStock(shop, { ...place, type: 'sale', quantity: -had - 3, allowNegative: true })
  receiveStock(shop, { ...place, type: 'in', quantity: 10 })
  expect(lots(shop).newest()[0].quantity).toBe(7)
})

test('goods take their lots along to another warehouse', async () => {
  const { shop, send } = platformClient()
  const cream = findSku(shop, 'CRE-ALO')
  const [from, to] = warehouses(shop).all()
  const at = (warehouse_id: number) =>
    lotsOf(shop, { product_id: cream?.product_id ?? 0, product_variant_id: null, warehouse_id })
  const [first, second] = at(from.id).map((lot) => ({ expiry_date: lot.expiry_date, quantity: lot.quantity }))
  const move = { product_id: cream?.product_id ?? 0, from_warehouse_id: from.id, to_warehouse_id: to.id }
  await send('POST /v1/inventory/stocks/transfer', { ...move, product_variant_id: null, quantity: first.quantity + 1 })
  expect(at(to.id)).toMatchObject([first, { ...second, quantity: 1 }])
  expect(() => transferStock(shop, { ...move, quantity: 5000 })).toThrow(/are on hand/)
})

test('serial numbers go along once all units of a shelf have gone', async () => {
  const { shop, send } = platformClient()
  const { data: stall } = await send('POST /v1/inventory/warehouses', { name: 'Stall' })
  const cooker = { product_id: findSku(shop, 'RIC-18L')?.product_id ?? 0 }
  receiveStock(shop, { ...cooker, warehouse_id: stall.id, type: 'in', quantity: 2, serials: ['A1', 'A2'] })
  const moveOne = () => transferStock(shop, { ...cooker, from_warehouse_id: stall.id, to_warehouse_id: 2, quantity: 1 })
  const places = () =>
    serials(shop)
      .where((one) => /^A[12]$/.test(one.serial))
      .map((one) => one.warehouse_id)
  moveOne()
  expect(places()).toEqual([stall.id, stall.id])
  moveOne()
  expect(places()).toEqual([2, 2])

  // One of three was sold since, and its number still stands there.
  const { data: kiosk } = await send('POST /v1/inventory/warehouses', { name: 'Kiosk' })
  receiveStock(shop, { ...cooker, warehouse_id: stall.id, type: 'in', quantity: 3, serials: ['B1', 'B2', 'B3'] })
  moveStock(shop, { ...cooker, product_variant_id: null, warehouse_id: stall.id, type: 'sale', quantity: -1 })
  transferStock(shop, { ...cooker, from_warehouse_id: stall.id, to_warehouse_id: kiosk.id, quantity: 2 })
  expect(serials(shop).where((one) => one.warehouse_id === kiosk.id)).toEqual([])
})
