import { expect, test } from 'vitest'
import { readFilters } from './filters'

test.each([
  ['', { status: 'all' }],
  [
    'status=pending,processing&fulfillment_status=unfulfilled,processing&possible_duplicate=1',
    { status: 'pending,processing', fulfillment_status: 'unfulfilled,processing', possible_duplicate: true },
  ],
  ['status=shipped&possible_duplicate=true&source=pos', { status: 'all' }],
  ['status=pending,nonsense&fulfillment_status=', { status: 'all' }],
])('the address "?%s"', (query, filters) => {
  expect(readFilters(new URLSearchParams(query))).toEqual(filters)
})
