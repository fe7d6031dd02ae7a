/*
 * Checks that moving a method swaps it with its neighbour, and how many stored places have to
 * change for that.
 */
import { expect, test } from 'vitest'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { inOrder, placesAfterMove } from './method-order'

// With 2, 3, 4 stored, moving 0 to 1 leaves 0, 1, 4, which still rises, so two changes do. Moving
// 1 to 2 would leave 2, 1, 2, so the first needs a new place too.
test.each([
  { stored: [0, 5, 9], from: 0, to: 1, sent: 2 },
  { stored: [2, 3, 4], from: 0, to: 1, sent: 2 },
  { stored: [2, 3, 4], from: 1, to: 2, sent: 3 },
  { stored: [2, 3, 4], from: 2, to: 1, sent: 3 },
  { stored: [0, 0, 0, 0], from: 1, to: 2, sent: 3 },
])('stored at $stored, the method at $from moves to $to and to no other place', ({ stored, from, to, sent }) => {
  const methods = stored.map((sort_order, id) => ({ id, sort_order }) as PaymentMethod)
  const changes = placesAfterMove(methods, from, to)
  expect(changes).toHaveLength(sent)
  expect(changes.slice(0, 2)).toEqual([
    { id: from, sort_order: to },
    { id: to, sort_order: from },
  ])
  // Applies the changes as a server would, then sorts afresh.
  const after = methods.map((method) => ({ ...method, ...changes.find(({ id }) => id === method.id) }))
  const expected = methods.map(({ id }) => id)
  ;[expected[from], expected[to]] = [expected[to], expected[from]]
  expect(inOrder(after).map(({ id }) => id)).toEqual(expected)
})
