import { expect, test } from 'vitest'
import { changeSummary, fieldLabel, formatValue } from './activity-wording'

test.each([
  ['shipping_fee', 'Shipping fee'],
  ['warehouse_id', 'Warehouse'],
  ['id', 'Id'],
])('the field %s reads "%s"', (field, label) => {
  expect(fieldLabel(field)).toBe(label)
})

test.each([
  [undefined, ''],
  [[], ''],
  [['name'], 'Name'],
  [['name', 'price'], 'Name and Price'],
  [['name', 'price', 'sku', 'stock'], 'Name, Price and 2 more'],
])('a change of %o reads "%s"', (fields, summary) => {
  const changed_fields = fields && Object.fromEntries(fields.map((field) => [field, { old: 1, new: 2 }]))
  expect(changeSummary({ changed_fields })).toBe(summary)
})

test.each([
  [null, 'empty'],
  ['', 'empty'],
  [0, '0'],
  [false, 'No'],
  [['a', 1], '["a",1]'],
])('the value %o reads "%s"', (value, text) => {
  expect(formatValue(value)).toBe(text)
})
