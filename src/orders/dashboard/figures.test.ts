/*
 * Pins the limits at which figures change their tone or colour, and how hours turn into days.
 */
import { expect, test } from 'vitest'
import { averageTime, successTone, waitingColor, waitingTone } from './figures'

// One number goes to both functions, whose limits differ: 7 already makes the badge red, the count
// only at 10.
test.each([
  [0, undefined, 'text-success'],
  [2, undefined, 'text-warning'],
  [3, 'warning', 'text-warning'],
  [7, 'destructive', 'text-warning'],
  [10, 'destructive', 'text-destructive'],
])('%d days of waiting, and %d waiting orders', (number, badge, color) => {
  expect([waitingTone(number), waitingColor(number)]).toEqual([badge, color])
})

// The colour follows the exact rate, not the rounded one that is shown.
test.each([
  [90, 'success'],
  [89.6, 'warning'],
  [74.9, 'destructive'],
])('a courier that delivers %d%% stands out as %s', (rate, tone) => expect(successTone(rate)).toBe(tone))

// 36 hours are 36 / 24 = 1.5 days.
test.each([
  [0, '—'],
  [12, '0.5d'],
  [36, '1.5d'],
])('%d hours on the road read %s', (hours, text) => expect(averageTime(hours)).toBe(text))
