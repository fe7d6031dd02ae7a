/*
 * Checks which codes skuOptions lists and how skuLabel names them: a simple product comes at its
 * discount price, one without a code yields nothing, and variants take the place of their
 * product's own code.
 */
import { expect, test } from 'vitest'
import type { Product, ProductVariant } from './products'
import { skuLabel, skuOptions } from './sku-options'

const product = (values: object) =>
  ({
    name: 'Panjabi',
    sku: 'PNJ',
    price: '900.00',
    discount_price: null,
    variants: [],
    ...values,
  }) as unknown as Product
/**
 * Has no sku by default, so each case says whether its variant has one.
 */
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
  expect(skuOptions([given]).map((item) => [skuLabel(item), item.sku, item.price])).toEqual(items)
})
