import { expect, test } from 'vitest'
import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { makeRow } from './bulk-row'
import { editRow } from './edit-row'
import { validateCell, validateRow } from './validation'

const sizes = [{ value: 'small', label: 'Small' }]

test.each<[Partial<BulkColumn>, unknown, string | undefined]>([
  [{ required: true }, ' ', 'Required'],
  [{ required: true, requiredUnless: (cells) => cells.other === 'yes' }, '', undefined],
  [{ type: 'email' }, 'a@b.example.com', undefined],
  [{ type: 'email' }, ' a@b.com', 'Invalid email'],
  [{ type: 'email' }, 'a@b', 'Invalid email'],
  [{ type: 'number' }, ' 12 ', undefined],
  [{ type: 'number' }, '-.5e3', undefined],
  [{ type: 'number' }, '1,200', 'Must be a number'],
  [{ type: 'number', counts: true }, '8941100000058', 'This looks like a barcode. Enter the quantity'],
  [{ type: 'number' }, '8941100000058', 'This looks like a barcode. Enter the amount'],
  [{ type: 'select', options: sizes }, 'Small', 'Must be one of: small'],
  [{ type: 'select', options: sizes }, '', undefined],
  [{ check: () => 'Never right' }, 'x', 'Never right'],
])('a cell of %j that holds %j', (column, value, message) => {
  expect(validateCell({ key: 'cell', label: 'Cell', ...column }, value, { other: 'yes' })).toBe(message)
})

const columns: BulkColumn[] = [
  { key: 'kind', label: 'Kind' },
  { key: 'address', label: 'Address', required: true, requiredUnless: (cells) => cells.kind === 'pickup' },
  { key: 'items', label: 'Items', type: 'lines', fields: [{ key: 'sku', label: 'SKU', required: true }] },
]

test('lists say what is wrong inside them, and simple products have no variants', () => {
  const variants = [
    { name: 'Red', price: '-5' },
    { price: '12', cost_price: '8941100000058' },
  ]
  expect(validateRow({ kind: 'pickup', items: [{ sku: '1' }, null], variants }, columns)).toEqual({
    'items.1.sku': 'Required',
    'variants.0.price': 'Must be 0 or more',
    'variants.1.cost_price': 'This looks like a barcode. Enter the amount',
    'variants.1.name': 'Required',
  })
  expect(validateRow({ kind: 'pickup', variants, product_type: 'simple' }, columns)).toEqual({})
  expect(validateRow({ kind: 'pickup', variants: '[{' }, columns).variants).toMatch(/^Variants must be a valid JSON/)
})

test('an edit checks what depends on it, and leaves what the server said of the rest', () => {
  const refused = {
    ...makeRow({ kind: 'pickup' }, { general: 'Lost', kind: 'Unknown' }),
    aiFixed: { kind: true as const },
  }
  const edited = editRow(refused, { kind: 'delivery' }, columns)
  expect(edited.errors).toEqual({ general: 'Lost', address: 'Required' })
  expect(edited.aiFixed).toEqual({})
  expect(editRow(edited, { kind: 'pickup' }, columns).errors).toEqual({ general: 'Lost' })
})
