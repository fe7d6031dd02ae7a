import { expect, test } from 'vitest'
import { billingCycle } from './cycle'

const NOW = Date.parse('2026-01-11T00:00:00Z')

test.each([
  ['2026-01-01T00:00:00Z', '2026-01-31T00:00:00Z', 20, 33],
  ['2026-01-01T00:00:00Z', '2026-01-11T00:00:01Z', 1, 100],
  ['2025-12-01T00:00:00Z', '2026-01-01T00:00:00Z', 0, 100],
  ['2026-02-01T00:00:00Z', '2026-02-01T00:00:00Z', 21, null],
  [null, '2026-02-11T00:00:00Z', 31, null],
  ['2026-01-01T00:00:00Z', null, null, null],
])('from %s to %s', (started_at, ends_at, daysLeft, elapsed) => {
  const cycle = billingCycle({ started_at, ends_at }, NOW)
  expect(cycle.daysLeft).toBe(daysLeft)
  expect(cycle.elapsed && Math.round(cycle.elapsed)).toBe(elapsed)
})
