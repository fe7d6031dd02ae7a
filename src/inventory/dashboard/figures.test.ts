import { expect, test } from 'vitest'
import { coverColor, coverMark } from './figures'

test.each([
  [-2, 5, 'Oversold', 'destructive'],
  [3, null, '—', undefined],
  [0, 0, 'Out', 'destructive'],
  [3, 6.6, '7d left', 'destructive'],
  [3, 7, '7d left', 'warning'],
  [3, 13.6, '14d left', 'warning'],
  [3, 14, '14d', undefined],
])('%s on hand that last %s days read "%s"', (on_hand, days_of_cover, text, badge) => {
  expect(coverMark({ on_hand, days_of_cover })).toEqual({ text, badge })
})

test('the colour of the cover follows the days as they are, not as they are written', () => {
  expect([null, 6.6, 13.6, 14].map(coverColor)).toEqual([
    'text-muted-text',
    'text-destructive',
    'text-warning',
    'text-success',
  ])
})
