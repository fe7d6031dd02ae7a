/*
 * Checks that only a positive whole id, as number or text, together with a known type leads to a
 * page.
 */
import { expect, test } from 'vitest'
import { notificationHref } from './notifications'

test.each([
  ['order', '42', '/dashboard/orders/detail?id=42'],
  ['payment_link', 7, '/dashboard/accounting/payment-links'],
  ['customer', 7, null],
  ['order', 0, null],
  ['order', 1.5, null],
  ['order', 'abc', null],
  ['order', undefined, null],
])('%s %s', (reference_type, reference_id, href) => {
  expect(notificationHref({ reference_type, reference_id })).toBe(href)
})
