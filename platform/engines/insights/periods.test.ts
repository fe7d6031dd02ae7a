/*
 * Checks that a change is measured against the size of the earlier figure, and is null after zero.
 */
import { expect, test } from 'vitest'
import { performance } from './periods'

test.each([
  ['a rise', 150, 100, 50],
  ['a profit after a loss', 100, -50, 300],
  ['a larger loss', -100, -50, -100],
  ['nothing before', 100, 0, null],
])('%s is told by its share of what was before', (_, now, before, change) => {
  expect(performance('money', now, before).change).toBe(change)
})
