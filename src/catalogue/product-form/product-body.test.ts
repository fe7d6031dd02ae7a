/*
 * Tests the way of a product from form values to request body, and the checks before it. Some
 * cases are pure and compare the body or the list of problems. Others store and read products
 * through a platform client made for that one test, to prove that the body means the same to the
 * server. Most begin with `shirt`, a valid simple product on which each case changes a few fields.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import { figureForMany } from './discount-price'
import { productBody } from './product-body'
import { productProblems } from './product-checks'
import { newProductValues, type ProductValues, valuesOf } from './product-values'
import { emptyRow } from './variations/variation-row'

/**
 * The odd spaces are wanted: the name must lose those at its ends and keep the double one inside,
 * while the slug turns them into a single hyphen.
 */
const shirt = (changes: Partial<ProductValues> = {}): ProductValues => ({
  ...newProductValues(),
  name: ' Blue  Shirt ',
  price: '250',
  ...changes,
})
const picture = (id: number) => ({ id, url: `/${id}.png` })

test('a new product takes over what nobody has typed', () => {
  // Forty times "Soft " makes 200 characters. The description for search engines is cut at 160,
  // which is the 32 repeats expected below.
  const values = shirt({ short_description: 'Soft '.repeat(40), thumbnail: picture(4) })
  expect(productBody(values)).toMatchObject({
    name: 'Blue  Shirt',
    slug: 'blue-shirt',
    barcode: values.sku,
    meta_title: ' Blue  Shirt ',
    meta_description: 'Soft '.repeat(32),
    media_ids: [4],
    current_stock: 0,
  })
  // An empty text is a choice too: barcode and meta title stay empty here, and are not filled
  // again from SKU and name. The pictures follow the order thumbnail, gallery, social image.
  const own = { slug: 'Summer Sale ', barcode: '', meta_title: '', social_image: picture(9), gallery: [picture(5)] }
  const body = productBody({ ...values, ...own })
  expect(body).toMatchObject({ slug: 'summer-sale', media_ids: [4, 5, 9] })
  expect([body.barcode, body.meta_title]).toEqual([undefined, undefined])
})

test.each<[string, Partial<ProductValues>, object]>([
  ['units and their entry in the books', { current_stock: '3' }, { current_stock: 3, sync_to_accounts: false }],
  ['no units', { current_stock: '' }, {}],
  ['not counted', { current_stock: '3', track_inventory: false }, {}],
  ['variants', { current_stock: '3', product_type: 'variable' }, {}],
  [
    'expiry chosen and taken back',
    { current_stock: '', tracks_expiry: false },
    { tracks_expiry: false, tracks_serial: false },
  ],
])('the opening of a new product: %s', (_, changes, sent) => {
  // `toEqual` passes over undefined properties, so an expected `{}` means that none of the four
  // has a value in the body.
  const { current_stock, sync_to_accounts, tracks_expiry, tracks_serial } = productBody(shirt(changes))
  expect({ current_stock, sync_to_accounts, tracks_expiry, tracks_serial }).toEqual(sent)
})

test('every product of the demo shop, opened and saved untouched, stays as it was', async () => {
  const { send } = platformClient()
  const { data } = (await send('GET /v1/catalog/products')) as { data: Product[] }
  for (const before of data) {
    const values = valuesOf(before)
    expect(productProblems(values), before.name).toEqual([])
    // The same values serve as the opened ones, which is what the form holds when nobody has
    // typed. A field that changes its meaning on the way through `valuesOf` and `productBody`
    // would show up in the comparison below.
    const { status, data: after } = await send(`PUT /v1/catalog/products/${before.id}`, productBody(values, values))
    expect(status, before.name).toBe(200)
    // The time of the update is the one thing a save may change, so it is taken from the answer.
    expect(after).toEqual({ ...before, updated_at: after.updated_at })
  }
})

// A discount of 0 becomes an empty field, which means no discount, while a stock of 0 is a real
// count and stays.
test('0 ends the sale of many variations, and nothing else of them', () => {
  const written = [
    ['discount_price', '0.00'],
    ['discount_price', '90.00'],
    ['stock', '0'],
  ].map(([field, typed]) => figureForMany(field, typed))
  expect(written).toEqual(['', '90.00', '0'])
})

test('variations that are removed leave no product behind that costs nothing', async () => {
  const { send } = platformClient()
  const variants = [{ name: 'M', price: 500 }]
  const { data } = await send('POST /v1/catalog/products', {
    name: 'Shirt',
    product_type: 'variable',
    price: 0,
    variants,
  })
  // The product was stored with price 0. `valuesOf` has to bring that back as an empty text,
  // because a typed "0" would pass the price check and the product would be sold for nothing.
  const values: ProductValues = { ...valuesOf(data), product_type: 'simple', variants: [] }
  expect(productProblems(values)).toMatchObject([{ message: 'Selling price is required' }])
})

test('a stored product: what was emptied is cleared, and only a corrected stock is sent', async () => {
  const { send } = platformClient()
  const { data } = (await send('GET /v1/catalog/products?q=TSH-BAS')) as { data: Product[] }
  // The record gets a discount, a barcode and a description first, since only a field that had
  // something in it can be cleared.
  const opened = valuesOf({ ...data[0], discount_price: '400.00', barcode: '880', description: '<p>Soft</p>' })
  // `first` is left out of the variants below but still has a tier, so that the tier of a removed
  // variant is covered as well.
  const [first, second, ...others] = opened.variants
  const body = productBody(
    {
      ...opened,
      discount_price: '',
      barcode: '',
      description: '',
      slug: '',
      weight: '',
      wholesale_enabled: true,
      tiers: [first.id, others[0].id, null].map((product_variant_id) => ({
        product_variant_id: product_variant_id ?? null,
        min_qty: '10',
        max_qty: '',
        price: '300',
      })),
      variants: [{ ...second, cost_price: '', image: null, stock: '99' }, ...others, emptyRow('Green')],
    },
    opened,
  )
  expect(body).toMatchObject({ discount_price: null, barcode: null, description: null })
  expect([body.slug, body.weight]).toEqual([undefined, undefined])
  // The stock was changed to 99 and is sent. The row after it was not touched, and its stock stays
  // undefined so that units sold meanwhile are not put back.
  expect(body.variants?.[0]).toMatchObject({ id: second.id, cost_price: null, stock: 99 })
  expect(body.variants?.[1]).toMatchObject({ id: others[0].id, stock: undefined, media_id: undefined })
  // The tier of the removed variant is gone. The one with null belongs to no single variant and
  // stays.
  expect(body.wholesale_price_tiers?.map((tier) => tier.product_variant_id)).toEqual([others[0].id, null])
})

// The third column lists the fields in the order in which the problems are reported, so a check
// that moves within `productProblems` can fail a case here.
test.each<[string, Partial<ProductValues>, string[]]>([
  ['no name, no price', { name: ' ', price: '' }, ['name', 'price']],
  ['a price below 0', { price: '-1' }, ['price']],
  [
    'a barcode, scanned into other fields',
    { wholesale_price: '8941100000034', low_stock_threshold: '8941100000034' },
    ['wholesale_price', 'low_stock_threshold'],
  ],
  ['no variation', { product_type: 'variable', price: '' }, ['variants']],
  [
    'variations without a price, and reduced to more',
    {
      product_type: 'variable',
      variants: [emptyRow('Red'), { ...emptyRow('Blue'), price: '5', discount_price: '6' }],
    },
    ['variants.0.price', 'variants.1.discount_price'],
  ],
  [
    'an empty tier',
    { wholesale_enabled: true, tiers: [{ product_variant_id: null, min_qty: '', max_qty: '', price: '' }] },
    ['tiers'],
  ],
  [
    'the tier of a variant that is gone',
    { wholesale_enabled: true, tiers: [{ product_variant_id: 8, min_qty: '', max_qty: '', price: '' }] },
    [],
  ],
])('what keeps a product from being saved: %s', (_, changes, fields) => {
  expect(productProblems(shirt(changes)).map((problem) => problem.field)).toEqual(fields)
})
