/*
 * Checks that each range is filled up to today, that gaps become zeros and that periods get short
 * labels.
 */
import { expect, test } from 'vitest'
import { filterOf, PERFORMANCE_RANGES } from './ranges'
import { fillTrendGaps, trendLabel } from './trend'

const bucket = (period: string) => ({ period, orders: 2, revenue: '500.00', merchandise: '400.00', paid: '0.00' })

// No buckets are given, so all steps are filled in. Both ends count, which is why 1W has 8.
test.each([
  ['All', 13],
  ['1W', 8],
  ['15D', 16],
  ['1M', 31],
  ['3M', 91],
  ['6M', 7],
])('%s runs to today, in %i steps', (label, steps) => {
  const range = PERFORMANCE_RANGES.find((one) => one.label === label) ?? PERFORMANCE_RANGES[0]
  const filter = filterOf(range)
  const filled = fillTrendGaps([], filter)
  expect(filled).toHaveLength(steps)
  expect(filter.to?.startsWith(filled.at(-1)?.period ?? '?')).toBe(true)
})

// From the 31st, steps of one month would jump over February unless the walk begins on the first.
// The bucket of January 2025 lies before the range and is dropped.
test('months without a sale count as nothing, also after a late first day', () => {
  const filled = fillTrendGaps([bucket('2026-02'), bucket('2025-01')], {
    group_by: 'month',
    from: '2025-12-31',
    to: '2026-03-01',
  })
  expect(filled.map(({ period, orders }) => [period, orders])).toEqual([
    ['2025-12', 0],
    ['2026-01', 0],
    ['2026-02', 2],
    ['2026-03', 0],
  ])
})

test.each([
  ['2026-03', 'month', 'Mar'],
  ['2026-03-07', 'day', '3/7'],
  ['2026', 'month', '2026'],
] as const)('%s by %s reads %s', (period, grouping, label) => expect(trendLabel(period, grouping)).toBe(label))
