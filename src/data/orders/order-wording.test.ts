/*
 * Checks the words shown for fulfilment statuses and order sources, including values the tables
 * lack.
 */
import { expect, test } from 'vitest'
import { fulfillmentStatusLabel, orderSourceLabel } from './order-wording'

// Pickup rewords just some statuses, so on_hold keeps its usual label; an unknown status is merely
// capitalised.
test.each([
  ['shipped', 'pickup', 'Ready for pickup'],
  ['delivered', 'pickup', 'Picked up'],
  ['delivered', undefined, 'Delivered'],
  ['on_hold', 'pickup', 'On hold'],
  [null, 'pickup', 'Unfulfilled'],
  ['lost_at_sea', 'delivery', 'Lost_at_sea'],
])('the fulfilment status %s of a %s order reads "%s"', (status, type, label) => {
  expect(fulfillmentStatusLabel(status, type)).toBe(label)
})

test.each([
  ['woocommerce', 'WooCommerce'],
  ['facebook', 'Facebook'],
])('the source %s reads "%s"', (source, label) => {
  expect(orderSourceLabel(source)).toBe(label)
})
