/*
 * Checks how answer headers correct the time, with the device's clock expected to stand at 09:00
 * UTC.
 */
import { expect, test } from 'vitest'
import { hearTime, now } from './clock'

// The correction carries over from row to row: the second cuts 14 hours to 61 seconds, the third
// cuts that to 31, and the last two leave it.
test.each([
  ['a clock in the wrong time zone', { Date: 'Wed, 11 Mar 2026 23:00:00 GMT' }, 0, '2026-03-11T23:00'],
  ['a clock that is a minute slow', { Date: 'Wed, 11 Mar 2026 09:01:00 GMT' }, 0, '2026-03-11T09:01'],
  ['an answer that took a while', { Date: 'Wed, 11 Mar 2026 08:59:30 GMT' }, 60_000, '2026-03-11T09:00'],
  ['a server that hides its time', {}, 0, '2026-03-11T09:00'],
  [
    'an answer of yesterday',
    { Date: 'Tue, 10 Mar 2026 09:00:00 GMT', 'Cache-Control': 'private, max-age=86400' },
    0,
    '2026-03-11T09:00',
  ],
])('the true moment is known despite %s', (_, headers, waited, minute) => {
  hearTime(new Headers(headers as HeadersInit), Date.now() - waited)
  expect(now().toISOString()).toMatch(minute)
})
