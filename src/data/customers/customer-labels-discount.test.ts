import { expect, test } from 'vitest'
import type { CustomerLabel } from './customer-labels'
import { describeLabelDiscount, resolveLabelDiscount } from './customer-labels-discount'

const label = (name: string, changes: Partial<CustomerLabel>) =>
  ({
    name,
    discount_type: 'fixed',
    discount_value: null,
    min_order: null,
    max_discount: null,
    starts_at: null,
    expires_at: null,
    is_active: true,
    ...changes,
  }) as CustomerLabel

const tenPercent = label('ten percent', { discount_type: 'percent', discount_value: '10.00', max_discount: '100.00' })
const eighty = label('eighty', { discount_value: '80.00' })
const fromFiveHundred = label('from 500', { discount_value: '20.00', min_order: '500.00' })
const june = label('june', { discount_value: '50', starts_at: '2025-06-01T00:00', expires_at: '2025-06-30T23:59' })

test.each([
  { labels: [tenPercent, eighty], subtotal: 1500, discount: 100, by: 'ten percent' },
  { labels: [tenPercent, eighty], subtotal: 600, discount: 80, by: 'eighty' },
  { labels: [label('big', { discount_value: '200' })], subtotal: 150, discount: 150, by: 'big' },
  { labels: [fromFiveHundred], subtotal: 499.99, discount: 0 },
  { labels: [fromFiveHundred], subtotal: 500, discount: 20, by: 'from 500' },
  { labels: [eighty, label('later', { discount_value: '80' })], subtotal: 900, discount: 80, by: 'eighty' },
  { labels: [{ ...eighty, is_active: false }], subtotal: 900, discount: 0 },
  {
    labels: [label('x', { discount_type: 'percent', discount_value: '12.5' })],
    subtotal: 99.99,
    discount: 12.5,
    by: 'x',
  },
  { labels: [label('y', { discount_type: 'percent', discount_value: '15' })], subtotal: 10.1, discount: 1.52, by: 'y' },
  { labels: [{ ...eighty, max_discount: '0.00' }], subtotal: 900, discount: 80, by: 'eighty' },
  { labels: [label('plain', { discount_type: null })], subtotal: 900, discount: 0 },
  { labels: [june], subtotal: 900, now: '2025-06-01T00:00', discount: 50, by: 'june' },
  { labels: [june], subtotal: 900, now: '2025-06-30T23:59', discount: 50, by: 'june' },
  { labels: [june], subtotal: 900, now: '2025-05-31T23:59', discount: 0 },
  { labels: [june], subtotal: 900, now: '2025-07-01T00:00', discount: 0 },
  { labels: [eighty], subtotal: 0, discount: 0 },
  { labels: undefined, subtotal: 900, discount: 0 },
])('$labels.0.name on $subtotal at $now gives $discount by $by', ({ labels, subtotal, now, discount, by }) => {
  const best = resolveLabelDiscount(labels, subtotal, now ?? '2025-01-01T12:00:30')
  expect([best.discount, best.label?.name]).toEqual([discount, by])
})

test.each([
  [
    label('', { discount_type: 'percent', discount_value: '10.00', min_order: '500.00', max_discount: '100.00' }),
    '10% off (min 500, max 100)',
  ],
  [label('', { discount_value: '50.00', max_discount: '0.00' }), '50 off'],
  [label('', { discount_type: 'percent', discount_value: '12.50', max_discount: '200.00' }), '12.5% off (max 200)'],
  [label('', { discount_type: null }), null],
])('is described as %2$s', (one, text) => {
  expect(describeLabelDiscount(one)).toBe(text)
})
