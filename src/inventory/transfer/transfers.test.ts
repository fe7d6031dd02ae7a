import { expect, test } from 'vitest'
import type { Product } from '@/data/catalogue/products'
import { holdsBarcode, plannedTransfers, type ShiftGroup, startShift, withoutLines } from './transfers'

const group = (id: number | null, ...lines: [variantId: string, quantity: string][]): ShiftGroup => ({
  id: `group ${id}`,
  product: id === null ? null : ({ id } as Product),
  lines: lines.map(([variantId, quantity]) => ({ id: `${id}/${variantId}`, variantId, quantity })),
})

const groups = [group(5, ['51', '2'], ['52', '0']), group(null, ['', '1']), group(6, ['', '3'])]
const form = { ...startShift(null), from: '1', to: '2', groups }
const ANY = { product_id: 0, label: '' }

test('lines go out in their order, and those that ask for nothing do not', () => {
  const route = { from_warehouse_id: 1, to_warehouse_id: 2, reason: undefined }
  expect(plannedTransfers(ANY, form).map(({ transfer }) => transfer)).toEqual([
    { product_id: 5, product_variant_id: 51, quantity: 2, ...route },
    { product_id: 6, product_variant_id: null, quantity: 3, ...route },
  ])
})

test.each([
  ['between two warehouses', { to: '1' }, ANY],
  ['with a source', { from: '' }, ANY],
  ['of more than nothing', { quantity: '0' }, { product_id: 5, label: '' }],
  ['of a known variant', {}, { product_id: 5, label: '', variants: [{ id: 51, name: 'Red' }] }],
])('goods move only %s', (_, changes, target) => {
  expect(plannedTransfers(target, { ...form, ...changes })).toEqual([])
})

test('a scanned barcode is noticed in any line', () => {
  expect(holdsBarcode(form)).toBe(false)
  expect(holdsBarcode({ ...form, groups: [...groups, group(7, ['', '8941100000058'])] })).toBe(true)
})

test('what has been moved leaves the form, whose last line is an empty one', () => {
  expect(withoutLines(groups, new Set(['5/51'])).map(({ lines }) => lines.map(({ id }) => id))).toEqual([
    ['5/52'],
    ['null/'],
    ['6/'],
  ])
  expect(withoutLines([groups[2]], new Set(['6/']))).toMatchObject([{ product: null, lines: [{ quantity: '1' }] }])
})
