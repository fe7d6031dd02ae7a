import { expect, test } from 'vitest'
import { newProductValues, type ProductValues } from './product-values'
import { stockQuestion } from './stock-question'
import { emptyRow } from './variations/variation-row'

const row = (name: string, stock: string, id?: number) => ({ ...emptyRow(name), stock, id })
const product = (changes: Partial<ProductValues>): ProductValues => ({ ...newProductValues(), ...changes })
const simple = product({ on_hand: { available: 78, reserved: 0 } })
const sizes = product({
  product_type: 'variable',
  variants: [row('M', '45', 1), row('L', '33', 2), row('XL', '0', 3)],
  on_hand: { available: 78, reserved: 0 },
})
const ordered = { ...sizes, on_hand: { available: 73, reserved: 5 } }
const colours = { variants: [row('M / Red', '50'), row('M / Blue', '28')] }
const [m, l] = sizes.variants

test.each<[string, ProductValues, Partial<ProductValues>, string | undefined]>([
  ['it stays simple', simple, {}, undefined],
  ['no unit is divided', simple, { product_type: 'variable', variants: [row('M', '')] }, '78 units not yet divided'],
  ['all are', simple, { product_type: 'variable', variants: [row('M', '40'), row('L', '38')] }, undefined],
  ['one too many', simple, { product_type: 'variable', variants: [row('M', '79')] }, '1 unit more than in stock'],
  ['a variation is sold out and removed', sizes, { variants: [m, l] }, undefined],
  ['one with units is removed', sizes, { variants: [m] }, '33 units will leave the stock'],
  ['one hands its units to another', sizes, { variants: [{ ...m, stock: '78' }] }, undefined],
  ['its sizes are cut anew', sizes, colours, undefined],
  ['they are, and orders keep some', ordered, colours, '5 units more than in stock'],
  ['it becomes simple', sizes, { product_type: 'simple', variants: [] }, undefined],
  ['its stock is no longer counted', sizes, { track_inventory: false, variants: [m] }, undefined],
])('what is asked about the stock when %s', (_, stored, changes, title) => {
  expect(stockQuestion({ ...stored, ...changes }, stored)?.title).toBe(title)
})
