import { expect, test } from 'vitest'
import { checkLine, type KnownGoods, readLines } from './import-rows'

const lookup = {
  skus: new Map<string, KnownGoods>([
    ['mug-1', { product_id: 7 }],
    ['tee-m', { product_id: 8, product_variant_id: 81 }],
    ['gone', null],
    ['tee', 'variants'],
  ]),
  warehouses: new Map([
    ['main warehouse', 1],
    ['krn-02', 2],
  ]),
}

const check = (text: string, known = lookup) => {
  const { error, body } = checkLine(readLines(text).lines[0], known)
  return error ?? body
}

test.each([
  ['SKU,Warehouse,Qty\r\n\r\nMUG-1,,5\r\nMUG-2,,6\r\n', 'SKU,Warehouse,Qty', ['MUG-1', 'MUG-2']],
  ['\uFEFFsku\nMUG-1,,5', 'sku', ['MUG-1']],
  ['SKU-100,Main Warehouse,5\nMUG-1,,5', undefined, ['SKU-100', 'MUG-1']],
  [' \n\n', undefined, []],
])('%j has its heading and its lines', (text, heading, skus) => {
  const read = readLines(text)
  expect(read.heading).toBe(heading)
  expect(read.lines.map((line) => line.sku)).toEqual(skus)
})

test.each([
  [',,5', 'Missing SKU'],
  ['gone,,0', 'Unknown SKU'],
  ['TEE,,4', 'Has variants: use their SKU'],
  ['MUG-1,Nowhere,5', 'Unknown warehouse'],
  ['MUG-1,,0', 'Invalid quantity'],
  ['MUG-1,,', 'Invalid quantity'],
  ['MUG-1,,abc', 'Invalid quantity'],
  ['MUG-1,,-8941100000262', 'Invalid quantity'],
  ['MUG-1,,8.9411E+12', 'Invalid quantity'],
  ['TEE-M,,4', { product_id: 8, product_variant_id: 81, type: 'in', quantity: 4, reason: 'Bulk import' }],
  ['MUG-1,,-3', { product_id: 7, type: 'out', quantity: 3, reason: 'Bulk import' }],
  ['mug-1,KRN-02,2.5,more', { product_id: 7, warehouse_id: 2, type: 'in', quantity: 2.5, reason: 'Bulk import' }],
  // Not looked up yet: neither right nor wrong.
  ['MUG-2,,5', undefined],
])('%s is %j', (text, expected) => expect(check(text)).toEqual(expected))
