import { expect, onTestFinished, test } from 'vitest'
import { hearTime, now } from './clock'

test.each([
  ['a clock in the wrong time zone', { Date: 'Wed, 11 Mar 2026 23:00:00 GMT' }, '2026-03-11T23'],
  ['an answer that took a while', { Date: 'Wed, 11 Mar 2026 08:59:30 GMT' }, '2026-03-11T09'],
  ['a server that hides its time', {}, '2026-03-11T09'],
  [
    'an answer of yesterday',
    { Date: 'Tue, 10 Mar 2026 09:00:00 GMT', 'Cache-Control': 'private, max-age=86400' },
    '2026-03-11T09',
  ],
])('the true moment is known despite %s', (_, headers, hour) => {
  onTestFinished(() => hearTime(new Headers({ Date: new Date().toUTCString() })))
  hearTime(new Headers(headers as HeadersInit))
  expect(now().toISOString()).toMatch(hour)
})
