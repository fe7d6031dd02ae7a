/*
 * Checks how products become label lines, and how scans, page addresses, repeated picks and typed
 * counts are read. Two fixtures drive it, one plain product and one with two variants; both are
 * cast to the full type because they hold only some of its fields.
 */
import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import { addLines, encodedValue, findCode, limitLabels, linesOf, readWanted, wantedLines } from './label-lines'

const rice = { id: 3, name: 'Rice', sku: 'RICE-5', barcode: '8941', price: '620', variants: [], unit: 'pcs' }
const saree = {
  id: 5,
  name: 'Saree',
  product_type: 'variable',
  sku: 'SAR',
  barcode: null,
  variants: [
    { id: 8, name: 'Red', sku: 'SAR-R', price: '900' },
    { id: 9, name: 'Blue', sku: null, price: '950' },
  ],
}
const shop = [rice, saree] as unknown as Product[]

test('a label carries the barcode, else the SKU, else its own key', () => {
  const [{ ...line }] = linesOf(shop[0])
  expect(encodedValue(line)).toBe('8941')
  expect(encodedValue({ ...line, barcode: '' })).toBe('RICE-5')
  // Blue has no SKU and variant lines carry no barcode, so only its key is left.
  expect(linesOf(shop[1]).map(encodedValue)).toEqual(['SAR-R', 'v:5:9'])
})

test.each([
  ['8941', ['p:3']],
  ['SAR-R', ['v:5:8']],
  ['SAR', ['v:5:8', 'v:5:9']],
  ['894', []],
  ['', []],
])('the scanned code "%s" means %o', (code, keys) => {
  // "SAR" is the parent's own SKU and gives both variants; "894" merely begins a barcode, and
  // matching is exact.
  expect(findCode(shop, code).map(({ key }) => key)).toEqual(keys)
})

test('an address asks for products and variants, each once', () => {
  const wanted = readWanted(new URLSearchParams('products=3,abc,-1,0,5&variants=5:9,6:x,7'))
  expect(wanted).toEqual({ products: [3, 5], variants: [[5, 9]] })
  // The pair 5:9 is asked for twice, by product 5 and by itself, and merges by key.
  expect(wantedLines(wanted, shop).map(({ key }) => key)).toEqual(['p:3', 'v:5:8', 'v:5:9'])
})

test('what is picked again keeps its place and count', () => {
  const lines = shop.flatMap(linesOf).map((line) => ({ ...line, qty: 5 }))
  expect(addLines(lines, linesOf(shop[0]))).toEqual(lines)
})

test.each([
  [Number.NaN, 1],
  [0, 1],
  [-4, 1],
  [2.5, 2],
  [8941100000034, 999],
])('%d labels are %d', (typed, count) => {
  expect(limitLabels(typed)).toBe(count)
})
