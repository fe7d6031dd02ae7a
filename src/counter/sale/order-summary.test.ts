import { expect, test } from 'vitest'
import { EMPTY } from '@/data/settings/settings-defaults'
import type { Cart } from '../cart/figures'
import { orderSummaryLines } from './order-summary'

const lines = [{ name: 'Gamcha', variant_name: 'Red', quantity: 3, price: 180 }] as Cart['lines']
const sums = { subtotal: 540, discount: 33.35, shipping: 60 }

test.each([
  ['on top of the prices', { tax: 25.33, total: 591.98 }, 'VAT'],
  ['within the prices', { tax: 24.13, total: 566.65 }, 'VAT (included)'],
])('a cart sent to its customer adds up with a tax %s', (_, more, label) => {
  const text = orderSummaryLines({ lines }, { ...sums, ...more }, { ...EMPTY, tax_label: 'VAT' })
  expect(text.map((line) => line.split(/ {2,}/)[0])).toContain(label)
})
