import { expect, test } from 'vitest'
import type { ProductVariant } from '@/data/catalogue/products'
import { sellingPrice } from './product-price'

const product = { price: '0.00', discount_price: null, cost_price: null, wholesale_price: null }
const variant = (price: string, discount_price: string | null = null) => ({ price, discount_price }) as ProductVariant

test.each([
  ['a simple one', { price: '500.00', variants: [] }, { price: '500.00', isFrom: false, list: null }],
  ['a reduced one', { price: '9', discount_price: '7', variants: [] }, { price: '7.00', isFrom: false, list: '9' }],
  ['variants', { variants: [variant('480'), variant('450')] }, { price: '450.00', isFrom: true, list: null }],
  [
    'variants that cost the same once reduced',
    { variants: [variant('500', '450'), variant('450')] },
    { price: '450.00', isFrom: false, list: '500' },
  ],
])('the price of %s', (_, changes, shown) => {
  expect(sellingPrice({ ...product, ...changes })).toEqual(shown)
})
