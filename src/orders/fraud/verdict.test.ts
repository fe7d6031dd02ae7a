import { expect, test } from 'vitest'
import { successRate, toVerdictKey, type VerdictKey, verdictFact, verdictReason } from './verdict'

test.each<[VerdictKey, [number, number, number], string, string | null]>([
  ['high', [10, 3, 0], '1 in 3 past parcels came back (3 of 10)', '1 in 3 back'],
  [
    'high',
    [7, 2, 2],
    '2 merchant fraud reports filed against this number · 1 in 4 past parcels came back (2 of 7)',
    '2 reports',
  ],
  ['medium', [20, 4, 1], '1 merchant fraud report filed against this number', '1 report'],
  ['medium', [9, 0, 0], 'all 9 past parcels delivered', null],
  ['low', [12, 0, 0], 'all 12 past parcels delivered, no reports filed', '12 delivered'],
  ['insufficient_data', [2, 0, 0], 'Fewer than 3 historical deliveries across couriers', 'only 2'],
  ['insufficient_data', [0, 0, 0], 'Fewer than 3 historical deliveries across couriers', null],
  ['failed', [5, 1, 0], 'The fraud check could not be completed', null],
])('%s with %j', (key, [total, cancel, reports], reason, fact) => {
  const facts = { total, cancel, reports }
  expect(verdictReason(key, facts)).toBe(reason)
  expect(verdictFact(key, facts)).toBe(fact)
})

test('an unknown verdict says that there is not enough data', () => {
  expect(toVerdictKey('unknown')).toBe('insufficient_data')
})

test.each([
  [5, 6, 83.3],
  [4, 4, 100],
  [0, 0, 0],
])('%i of %i arrived: %f percent', (success, total, rate) => {
  expect(successRate(success, total)).toBe(rate)
})
