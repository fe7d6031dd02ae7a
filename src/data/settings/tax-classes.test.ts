import { expect, test } from 'vitest'
import type { TaxRate } from './tax'
import { orderTaxClasses } from './tax-classes'

const rate = (id: number, changes: Partial<TaxRate> = {}): TaxRate => ({
  id,
  name: `Rate ${id}`,
  rate: '5.00',
  is_default: false,
  is_active: true,
  ...changes,
})

const rates = [rate(1, { is_default: true }), rate(2), rate(3, { is_active: false }), rate(5)]

test.each([
  { of: 'no chosen rate', rates, chosen: [], taxed: [1] },
  {
    of: 'an inactive default',
    rates: [rate(1, { is_default: true, is_active: false }), rate(2)],
    chosen: [],
    taxed: [],
  },
  { of: 'the chosen order', rates, chosen: [5, 2], taxed: [5, 2] },
  { of: 'an inactive and an unknown rate', rates, chosen: [3, 2, 9], taxed: [2] },
  { of: 'inactive rates alone', rates, chosen: [3], taxed: [] },
])('$of: $taxed', ({ rates, chosen, taxed }) => {
  expect(orderTaxClasses(rates, chosen).map((one) => one.id)).toEqual(taxed)
})
