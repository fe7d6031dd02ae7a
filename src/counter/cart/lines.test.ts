import { products } from 'platform/records/stock'
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { cartSubtotal, toLineInputs } from '@/data/counter/counter-cart'
import {
  addLines,
  linesFromSavedCart,
  linesMissingIn,
  productLine,
  setLineQuantity,
  tierLine,
  toSessionCartItem,
} from './lines'

// 180 each; 150 from 50 on, 130 from 200 on.
const BAG = 'BAG-JUT'

async function atCounter(discountPrice: string | null = null) {
  const { shop, send } = platformClient()
  const record = products(shop).first(({ sku }) => sku === BAG)
  if (!record) throw new Error(`There is no ${BAG}`)
  record.discount_price = discountPrice
  const [bag] = (await send(`GET /v1/sales/pos/products?q=${BAG}`)).data
  const charge = async (items: ReturnType<typeof toLineInputs>) =>
    Number((await send('POST /v1/sales/pos', { items, status: 'draft', fulfillment_type: 'pickup' })).data.subtotal)
  return { bag, record, charge }
}

test.each([null, '140'])(
  'the platform charges a wholesale line what the cart shows, with a discount price of %s',
  async (discount) => {
    const { bag, charge } = await atCounter(discount)
    let lines = [tierLine(bag, null, 50)]
    for (const quantity of [49, 1, 51, 199, 200, 201, 199]) {
      lines = setLineQuantity(lines, lines[0].key, quantity)
      expect(await charge(toLineInputs(lines)), `${quantity} bags`).toBe(cartSubtotal(lines))
    }
  },
)

test('a variant is charged at its own tiers if it has any, else at those for all, also when the cart comes back', async () => {
  const { shop, send } = platformClient()
  const record = products(shop).first(({ sku }) => sku === 'TSH-BAS')
  if (!record) throw new Error('There is no shirt')
  record.wholesale_tiers.push({
    product_variant_id: record.variants[0].id,
    min_qty: 20,
    max_qty: null,
    price: '360.00',
  })
  const [row] = (await send('GET /v1/sales/pos/products?q=TSH-BAS')).data
  const shirt = { ...row, wholesale_tiers: (await send(`GET /v1/catalog/products/${record.id}`)).data.wholesale_tiers }
  const [own, other] = shirt.variants
  const lines = [tierLine(shirt, own, 30), tierLine(shirt, other, 30)]
  const changed = linesFromSavedCart({ items: lines.map(toSessionCartItem) }, [shirt])
  const more = setLineQuantity(changed, changed[0].key, 31)
  expect(more.map(({ variant_name, price, quantity }) => [variant_name, price, quantity])).toEqual([
    [own.name, 360, 31],
    [other.name, 380, 30],
  ])
  const body = { items: toLineInputs(more), status: 'draft', fulfillment_type: 'pickup' }
  expect(Number((await send('POST /v1/sales/pos', body)).data.subtotal)).toBe(cartSubtotal(more))
})

test('all units cost what the last one added does, as the platform charges them', async () => {
  const { bag, record, charge } = await atCounter()
  const before = addLines([], [productLine(bag, null, 1), tierLine(bag, null, 50)])
  record.price = '200.00'
  const lines = addLines(before, [productLine({ ...bag, price: record.price }, null, 2)])
  expect(lines.map(({ price, quantity }) => [price, quantity])).toEqual([
    [200, 3],
    [150, 50],
  ])
  expect(await charge(toLineInputs(lines))).toBe(cartSubtotal(lines))
})

test('a wholesale line that reaches the price of another joins it, also when the cart comes back', async () => {
  const { bag } = await atCounter()
  const lines = addLines([], [productLine(bag, null, 1), tierLine(bag, null, 199), tierLine(bag, null, 200)])
  const shown = (all: typeof lines) => all.map(({ key, price, quantity }) => [key, price, quantity])
  const id = bag.id
  expect(shown(setLineQuantity(lines, `${id}:0:w150.00`, 200))).toEqual([
    [`${id}:0`, 180, 1],
    [`${id}:0:w130.00`, 130, 400],
  ])
  const back = linesFromSavedCart({ items: lines.map(toSessionCartItem) }, [bag])
  expect(shown(back)).toEqual(shown(lines))
  expect(shown(setLineQuantity(back, `${id}:0:w130.00`, 60))).toEqual([
    [`${id}:0`, 180, 1],
    [`${id}:0:w130.00`, 130, 259],
  ])
})

test('of two lines of one product, what an order lacks stays in the cart', async () => {
  const { bag } = await atCounter()
  const lines = [productLine(bag, null, 3), tierLine(bag, null, 50)]
  const left = linesMissingIn([{ product_id: bag.id, product_variant_id: null, quantity: 50 }], lines)
  expect(left.map(({ quantity }) => quantity)).toEqual([3])
})
