import { expect, test } from 'vitest'
import type { Product, ProductVariant } from '@/data/catalogue/products'
import { sellableSkuItems, skuItemLabel } from './sku-items'

const product = (values: object) =>
  ({
    name: 'Panjabi',
    sku: 'PNJ',
    price: '900.00',
    discount_price: null,
    variants: [],
    ...values,
  }) as unknown as Product
const variant = (values: object) => ({ name: 'M', price: '950.00', discount_price: null, ...values }) as ProductVariant

test.each([
  ['a simple product', product({ discount_price: '800.00' }), [['Panjabi', 'PNJ', '800.00']]],
  ['a product without a code', product({ sku: null }), []],
  [
    'variants, whose product keeps its own code to itself',
    product({ variants: [variant({ sku: 'PNJ-M' }), variant({ name: 'L', sku: null })] }),
    [['Panjabi — M', 'PNJ-M', '950.00']],
  ],
])('the codes of %s', (_, given, items) => {
  expect(sellableSkuItems(given).map((item) => [skuItemLabel(item), item.sku, item.price])).toEqual(items)
})
