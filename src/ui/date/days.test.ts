import { afterEach, expect, test, vi } from 'vitest'
import { applyFormatConfig } from '@/ui/format'
import { DASHBOARD_RANGES, dayText, PICKER_RANGES, pickDay, rangeText, today, toRange } from './days'

afterEach(() => vi.useRealTimers())

test.each([
  [new Date(2026, 11, 19), 'Today', '2026-12-19'],
  [new Date(2026, 11, 19), 'Last 7 Days', '2026-12-13'],
  [new Date(2026, 11, 19), 'Last 3 Months', '2026-09-01'],
  [new Date(2026, 11, 19), 'Last 1 Year', '2025-12-01'],
  [new Date(2026, 4, 31, 23, 59), 'Last 3 Months', '2026-02-01'],
  [new Date(2026, 4, 31, 23, 59), 'This month', '2026-05-01'],
  [new Date(2026, 2, 1, 0, 1), '30 days', '2026-01-31'],
])('on %s "%s" begins on %s and ends that day', (now, label, from) => {
  vi.useFakeTimers({ now, toFake: ['Date'] })
  const [today] = PICKER_RANGES
  const quick = [...PICKER_RANGES, ...DASHBOARD_RANGES].find((range) => range.label === label) ?? today
  expect(toRange(quick)).toEqual({ from, to: today.from() })
})

test('today is the day that it is in the shop, on whatever clock its owner looks', () => {
  vi.useFakeTimers({ now: new Date('2026-03-10T20:00:00Z'), toFake: ['Date'] })
  const days = ['Asia/Dhaka', 'UTC'].map((timezone) => {
    applyFormatConfig({ timezone })
    return today()
  })
  applyFormatConfig({ timezone: 'Asia/Dhaka' })
  expect(days).toEqual(['2026-03-11', '2026-03-10'])
})

test.each([
  [{}, { from: '2026-03-10' }],
  [{ to: '2026-03-20' }, { from: '2026-03-10' }],
  [{ from: '2026-03-20' }, { from: '2026-03-10', to: '2026-03-20' }],
  [{ from: '2026-03-10' }, { from: '2026-03-10', to: '2026-03-10' }],
  [{ from: '2026-03-04', to: '2026-03-08' }, { from: '2026-03-10' }],
])('pressing 10 March turns %j into %j', (before, after) => {
  expect(pickDay(before, '2026-03-10')).toEqual(after)
})

test('an open end is written as such', () => {
  const day = dayText('2026-12-19')
  expect(rangeText({ to: '2026-12-19' })).toBe(`… – ${day}`)
  expect(rangeText({ from: '2026-12-19' })).toBe(`${day} – …`)
  expect(rangeText({ from: 'soon' })).toBeUndefined()
})
