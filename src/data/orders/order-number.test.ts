/*
 * Checks how the settings shape an order's number, with count and time held fixed so that just the
 * settings differ between rows.
 */
import { expect, test } from 'vitest'
import { EMPTY } from '@/data/settings/settings-defaults'
import { orderNumber } from './order-number'

// An empty prefix falls back to INV-, and a monthly reset adds nothing to a datetime number.
test.each([
  [{}, /^INV-0007$/],
  [{ invoice_number_prefix: '', invoice_number_digits: 8 }, /^INV-00000007$/],
  [{ invoice_number_prefix: 'NF-', invoice_number_reset_period: 'yearly' }, /^NF-2025-0007$/],
  [{ invoice_number_reset_period: 'monthly' }, /^INV-2025-03-0007$/],
  [{ invoice_number_strategy: 'datetime', invoice_number_reset_period: 'monthly' }, /^INV-20250305090700$/],
  [{ invoice_number_strategy: 'random', invoice_number_digits: 8 }, /^INV-[A-HJKMNP-Z2-9]{8}$/],
] as const)('with %o the seventh order is called %s', (changes, written) => {
  expect(orderNumber({ ...EMPTY, ...changes }, 7, '2025-03-05T09:07:00')).toMatch(written)
})
