import { expect, test } from 'vitest'
import { adjustmentBody, adjustmentRules, wasteBody, wasteRules } from './adjustment'

const typed = {
  product_id: '7',
  product_variant_id: '',
  warehouse_id: '2',
  direction: 'out' as const,
  quantity: '4',
  unit_cost: '',
  reason: ' Torn ',
  sync_to_accounts: false,
}

test.each([
  ['', 'Enter a quantity'],
  ['8941100512046', 'This looks like a barcode. Enter the quantity'],
  ...['0', '000', '-3', '2.5', '1e3', '+4', ' 5'].map((text) => [text, 'Enter a whole quantity above zero']),
])('the quantity "%s" is refused', (quantity, message) => {
  const { error } = adjustmentRules.safeParse({ ...typed, quantity })
  expect(error?.issues.map((issue) => issue.message)).toEqual([message])
})

test.each([
  ['007', '007'],
  ['১২', '12'],
])('the quantity "%s" passes', (quantity, kept) => {
  expect(adjustmentRules.parse({ ...typed, quantity }).quantity).toBe(kept)
})

test('an adjustment is signed, unless the accounts are to know of it', () => {
  const place = { product_id: 7, product_variant_id: null, warehouse_id: 2, reason: 'Torn' }
  expect(adjustmentBody(typed)).toEqual({ ...place, type: 'adjustment', quantity: -4 })
  expect(adjustmentBody({ ...typed, sync_to_accounts: true, unit_cost: '12.50' })).toEqual({
    ...place,
    type: 'out',
    quantity: 4,
    unit_cost: 12.5,
    reference_type: 'product',
    sync_to_accounts: true,
  })
})

test('waste needs a reason, and never carries a cost', () => {
  expect(wasteRules.safeParse({ ...typed, reason: '  ' }).error?.issues[0].message).toBe(
    'A reason is required for waste',
  )
  expect(wasteBody({ ...typed, unit_cost: '5', warehouse_id: '' })).toEqual({
    product_id: 7,
    product_variant_id: null,
    warehouse_id: null,
    quantity: 4,
    reason: 'Torn',
  })
})
