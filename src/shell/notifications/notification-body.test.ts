import { expect, test } from 'vitest'
import { groupByDay } from './days'
import { parseNotificationBody } from './notification-body'

test.each([
  ['Payment 1250.00 received for order ORD-1042', 'Payment received', 'ORD-1042', '1250.00'],
  ['Order ORD-77 cancelled', 'Order cancelled', 'ORD-77', undefined],
  ['New order ORD-10486 for 4720.00', 'New order', 'ORD-10486', '4720.00'],
  ['Payment link paid — 2650.00 for ORD-10482', 'Payment link paid', 'ORD-10482', '2650.00'],
  ['New order ORD-10486 for ৳14,720.00', 'New order', 'ORD-10486', '14720.00'],
  ['Payment 1,500.50 € received for order ORD-7', 'Payment received', 'ORD-7', '1500.50'],
  ['ORD-5 10.00', 'ORD-5 10.00', 'ORD-5', '10.00'],
  ['Version 1.234.50 is out', 'Version 1.234.50 is out', undefined, undefined],
])('%s', (body, title, reference, amount) => {
  expect(parseNotificationBody(body)).toEqual({ title, reference, amount })
})

test('entries stand under the days of this device', () => {
  const at = (days: number, hours: number, minutes = 0) => {
    const time = new Date()
    time.setDate(time.getDate() - days)
    time.setHours(hours, minutes, 0, 0)
    return { created_at: time.toISOString() }
  }
  const groups = groupByDay([at(-1, 9), at(0, 0), at(1, 23, 59), at(2, 12), { created_at: '' }])
  expect(groups.map(({ label, entries }) => `${label} ${entries.length}`)).toEqual([
    'Today 2',
    'Yesterday 1',
    'Earlier 2',
  ])
})
