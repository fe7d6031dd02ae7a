/*
 * Checks that the choices for a status begin with the status itself, followed by its allowed
 * moves.
 */
import { expect, test } from 'vitest'
import { type FulfillmentStatus, nextFulfillmentStatuses, nextOrderStatuses, type OrderStatus } from './order-status'

// A status without a row in the table offers just itself, as if it had no moves.
test.each([
  ['completed', ['completed', 'processing', 'refunded', 'cancelled']],
  ['refunded', ['refunded']],
  ['unheard_of', ['unheard_of']],
])('an order that is %s may be %j', (status, next) => {
  expect(nextOrderStatuses(status as OrderStatus)).toEqual(next)
})

test.each([
  ['dispatch_failed', ['dispatch_failed', 'processing', 'unfulfilled', 'cancelled']],
  ['returned', ['returned']],
])('a parcel that is %s may be %j', (status, next) => {
  expect(nextFulfillmentStatuses(status as FulfillmentStatus)).toEqual(next)
})
