import { expect, onTestFinished, test } from 'vitest'
import { hearTime, now } from './clock'

test.each([
  ['a clock in the wrong time zone', 'Wed, 11 Mar 2026 23:00:00 GMT', '2026-03-11T23'],
  ['an answer that took a while', 'Wed, 11 Mar 2026 08:59:30 GMT', '2026-03-11T09'],
  ['a server that hides its time', null, '2026-03-11T09'],
])('the true moment is known despite %s', (_, date, hour) => {
  onTestFinished(() => hearTime(new Date().toUTCString()))
  hearTime(date)
  expect(now().toISOString()).toMatch(hour)
})
