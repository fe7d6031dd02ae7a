/*
 * Checks that percentages of amounts round to whole cents, with half cents going up.
 */
import { expect, test } from 'vitest'
import { percentOf, percentWithin } from './percent-of'

// 1.15 at 50 % is 57.5 cents, so 0.58; 2.01 including 100 % holds 100.5 cents, so 1.01.
test.each([
  [percentOf(197, 7.5), 14.78],
  [percentOf(1.15, 50), 0.58],
  [percentOf(0, 15), 0],
  [percentWithin(460, 5), 21.9],
  [percentWithin(2.01, 100), 1.01],
])('halves of a cent go up: %d', (share, expected) => expect(share).toBe(expected))
