import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { renderHook } from 'vitest-browser-react'
import { round2, sumMoney, toMoney, toNumber } from '@/lib/money'
import {
  applyFormatConfig,
  categoryLabel,
  combineDateAndTime,
  dayLabel,
  formatAmount,
  formatCurrency,
  formatDate,
  formatDateTime,
  formatExactCurrency,
  formatPhone,
  formatRelativeTime,
  formatSmartTimestamp,
  getCurrencySymbol,
  paymentMethodLabel,
  useFormatConfig,
} from './format'

const dhaka = { currency: 'BDT', locale: 'en-BD', symbolPosition: 'left', decimals: 2, timezone: 'Asia/Dhaka' } as const

beforeEach(() => applyFormatConfig(dhaka))

test('components follow every change of the configuration, and nothing else', async () => {
  const { result, act } = await renderHook(useFormatConfig)
  const seen = [result.current]
  for (const decimals of [3, 3, 0]) {
    await act(() => applyFormatConfig({ decimals }))
    seen.push(result.current)
  }
  expect(seen.map((version) => version - seen[0])).toEqual([0, 1, 1, 2])
})

describe('money', () => {
  test.each([
    [99999.99, '৳99,999.99'],
    [100000, '৳100k'],
    [-100000, '৳-100k'],
    ['123456', '৳123.5k'],
    [999950, '৳1,000k'],
    [-500, '৳-500.00'],
    [0.1 + 0.2 - 0.3 - 1e-16, '৳0.00'],
    [null, '৳0.00'],
    ['', '৳0.00'],
    ['abc', '৳0.00'],
  ])('%s is %s', (amount, text) => {
    expect(formatCurrency(amount)).toBe(text)
  })

  test('is written in full where it is counted', () => {
    expect(formatExactCurrency(150000)).toBe('৳150,000.00')
    expect(formatCurrency(150000, 'USD', { compact: false })).toBe('US$150,000.00')
  })

  test('follows the configuration', () => {
    applyFormatConfig({ decimals: 0 })
    expect(formatCurrency(1234.5)).toBe('৳1,235')
    applyFormatConfig({ symbolPosition: 'right' })
    expect(formatCurrency(1234.5)).toBe('1,235 ৳')
    applyFormatConfig({ locale: 'bn-BD' })
    expect(formatAmount(1234.5)).toBe('১,২৩৫')
    expect(getCurrencySymbol('not a code')).toBe('not a code')
  })

  test('survives a locale that the browser cannot use', () => {
    applyFormatConfig({ locale: 'not a locale' })
    expect([formatAmount(1234.5), formatAmount(100000)]).toEqual(['1234.50', '100.0k'])
    expect(formatDate('2024-05-01')).toContain('2024')
  })

  test.each([
    ['12.50', 12.5],
    ['1,234', 0],
    [' 7 ', 7],
    [undefined, 0],
    [Number.POSITIVE_INFINITY, 0],
  ])('%j is read as %d', (value, number) => {
    expect(toNumber(value)).toBe(number)
  })

  test.each([
    [1.005, 1.01],
    [0.285, 0.29],
    [-0.125, -0.12],
    [-1000.125, -1000.12],
  ])('%d is rounded to %d', (value, rounded) => {
    expect(round2(value)).toBe(rounded)
  })

  test('adds and sends cents', () => {
    expect(sumMoney(['0.1', 0.2, null])).toBe(0.3)
    expect([toMoney('abc'), toMoney(-0.001), toMoney('1250')]).toEqual(['0.00', '0.00', '1250.00'])
  })
})

describe('dates', () => {
  beforeEach(() => vi.useFakeTimers({ now: new Date('2024-05-15T09:30:00Z'), toFake: ['Date'] }))
  afterEach(() => vi.useRealTimers())

  test('a calendar day is that day in every time zone', () => {
    for (const timezone of [undefined, 'Pacific/Honolulu', 'Asia/Dhaka', 'Pacific/Kiritimati']) {
      applyFormatConfig({ timezone })
      expect(formatDate('2024-05-01')).toBe('1 May 2024')
      expect(formatSmartTimestamp('2024-05-01', 'table')).toEqual({
        label: '1 May 2024',
        full: 'Wednesday, 1 May 2024',
      })
    }
  })

  test('moments are written in the time zone of the shop', () => {
    expect(formatDateTime('2024-05-14T20:05:09Z')).toBe('15 May 2024, 02:05 am')
    expect(formatDateTime('2024-05-14T20:05:09Z', { seconds: true })).toBe('15 May 2024, 02:05:09 am')
    expect(formatDate('2024-05-14T20:05:09Z', { hour: '2-digit', minute: '2-digit' })).toBe('02:05 am')
  })

  test('what is empty or unreadable is a dash', () => {
    for (const format of [formatDate, formatDateTime, formatRelativeTime]) {
      expect([format(''), format(null), format('soon')]).toEqual(['—', '—', '—'])
    }
    expect(formatSmartTimestamp('soon')).toEqual({ label: 'soon', full: '—' })
    expect(formatSmartTimestamp(null)).toEqual({ label: '—', full: '—' })
  })

  test.each([
    ['2024-05-15T09:30:00Z', 'just now'],
    ['2024-05-15T09:28:30Z', '1 min ago'],
    ['2024-05-14T09:30:00Z', 'yesterday'],
    ['2024-03-31T09:30:00Z', 'last mo'],
    ['2024-05-15T12:30:00Z', 'in 3 hr'],
  ])('%s is %s', (value, text) => {
    expect(formatRelativeTime(value)).toBe(text)
  })

  test.each([
    ['2024-05-15T09:29:01Z', 'Just now', 'Just now'],
    ['2024-05-15T09:29:00Z', '1 minute ago', '1m ago'],
    ['2024-05-15T08:31:00Z', '59 minutes ago', '59m ago'],
    ['2024-05-15T09:31:00Z', 'Today at 3:31 pm', 'Today, 3:31 pm'],
    ['2024-05-14T18:00:00Z', 'Today at 12:00 am', 'Today, 12:00 am'],
    ['2024-05-14T17:59:00Z', 'Yesterday at 11:59 pm', 'Yesterday, 11:59 pm'],
    ['2024-05-12T04:00:00Z', 'Sunday at 10:00 am', 'Sun, 10:00 am'],
    ['2024-03-02T04:00:00Z', 'Mar 2 at 10:00 am', '2 Mar • 10:00 am'],
    ['2024-04-30T18:30:00Z', 'May 1 at 12:30 am', '1 May • 12:30 am'],
    ['2023-12-31T04:00:00Z', 'Dec 31, 2023 at 10:00 am', '31 Dec 2023 • 10:00 am'],
    ['2024-05-20T04:00:00Z', 'May 20 at 10:00 am', '20 May • 10:00 am'],
  ])('%s is labelled "%s" or, in tables, "%s"', (value, hybrid, table) => {
    expect([formatSmartTimestamp(value).label, formatSmartTimestamp(value, 'table').label]).toEqual([hybrid, table])
  })

  test.each([
    ['2024-05-15', 'Today'],
    ['2024-05-14', 'Yesterday'],
    ['2024-05-16', '16 May 2024'],
    ['2024-13-45', '2024-13-45'],
  ])('the day %s is headed "%s"', (day, heading) => {
    expect(dayLabel(day)).toBe(heading)
  })

  test('a dated entry shows the time at which it was recorded, as the shop saw it', () => {
    const shown = (timezone?: string) => {
      applyFormatConfig({ timezone })
      return formatDateTime(combineDateAndTime('2024-05-01', '2024-05-03T20:22:09.000000Z'))
    }
    expect(shown('UTC')).toBe('1 May 2024, 08:22 pm')
    expect(shown('Asia/Dhaka')).toBe('1 May 2024, 02:22 am')
  })

  test.each([
    ['2024-05-01', '2024-05-03T14:22:09', '2024-05-01T14:22:09'],
    ['2024-05-01', '2024-05-03T14:22', '2024-05-01T14:22'],
    ['01/05/2024', '2024-05-03T14:22:09Z', '2024-05-03T14:22:09Z'],
    ['2024-05-01', '', '2024-05-01'],
    ['', '2024-05-03T14:22:09Z', '2024-05-03T14:22:09Z'],
  ])('%j and %j are joined to %j', (day, timestamp, joined) => {
    applyFormatConfig({ timezone: undefined })
    expect(combineDateAndTime(day, timestamp)).toBe(joined)
  })
})

test.each([
  ['8801712345678', '01712-345678'],
  ['+8801712345678', '01712-345678'],
  ['447911123456', '447911123456'],
])('the phone number %s is written %s', (phone, text) => {
  expect(formatPhone(phone)).toBe(text)
})

test('keys of categories and payment methods become words', () => {
  expect(['COGS', '', 'pos_sale', 'shipping-fee'].map(categoryLabel)).toEqual([
    'COGS',
    'Uncategorized',
    'POS Sale',
    'Shipping Fee',
  ])
  expect([paymentMethodLabel('bkash'), paymentMethodLabel('upay')]).toEqual(['bKash', 'upay'])
})
