import { expect, test } from 'vitest'
import type { DispatchPreflightRow } from '@/data/delivery/dispatch'
import { tellReasons } from '@/orders/reasons'
import { decided, fixOf, fraudMark, readyIds, reasonsOf, summaryOf } from './readiness'

const row = (values: Partial<DispatchPreflightRow>) =>
  ({ blockers: [], fraud_checked_at: '2026-01-01', fraud_report_count: 0, ...values }) as DispatchPreflightRow

test('neither blocked nor flagged orders are chosen by themselves', () => {
  const rows = [
    row({ order_id: 1 }),
    row({ order_id: 2, blockers: ['No phone'] }),
    row({ order_id: 3, fraud_risk_level: 'high' }),
    row({ order_id: 4, is_possible_duplicate: true, fraud_checked_at: null }),
    row({ order_id: 5, fraud_risk_level: 'medium' }),
  ]
  expect([...readyIds(rows)]).toEqual([1, 5])
})

test.each<[Partial<DispatchPreflightRow>, string, string]>([
  [{ fraud_checked_at: null, is_possible_duplicate: true }, 'Not checked', 'info'],
  [{ is_possible_duplicate: true, duplicate_of_order_id: 7 }, 'Possible duplicate of #7', 'warning'],
  [{ fraud_risk_level: 'medium', fraud_report_count: 1 }, 'Caution · 1 fraud report', 'warning'],
  [{ fraud_risk_level: 'medium', fraud_report_count: 2 }, 'Caution · 2 fraud reports', 'warning'],
  [{ fraud_risk_level: 'medium' }, 'Caution · confirm first', 'warning'],
  [{ fraud_risk_level: 'insufficient_data' }, 'insufficient data risk', 'success'],
  [{ fraud_risk_level: null }, 'Checked', 'success'],
])('%o reads "%s"', (values, text, variant) => {
  expect(fraudMark(row(values))).toEqual({ text, variant })
})

test('the address is mended before the place, and the place before the courier’s own area', () => {
  const all = { needs_address: true, needs_location: true, needs_courier_area: true }
  const rows = [all, { ...all, needs_address: false }, { needs_courier_area: true }, { needs_courier: true }, {}]
  expect(rows.map((one) => fixOf(row(one))?.label)).toEqual([
    'Fix address',
    'Set location',
    'Pick location',
    "Set the zone's courier",
    undefined,
  ])
})

test.each([
  [['claimed', 'pending'], 0, undefined],
  [['pending'], 0, undefined],
  [['pending', 'in_transit'], 0, '2 dispatched'],
  [['pending', 'dispatch_failed'], 1, '1 dispatched · 1 failed · 1 blocked at send time'],
] as const)('parcels that are %j, with %d held back, read "%s"', (statuses, blocked, summary) => {
  const parcels = statuses.map((status, index) => ({ id: index + 1, status }))
  const done = decided([...parcels, { id: 9, status: 'claimed' }], [1, 2])
  expect(done ? summaryOf(done, blocked) : undefined).toBe(summary)
})

test('what stayed in the shop is named with its reason', () => {
  const parcel = (order_number: string, dispatch_error: string | null) =>
    ({ order_number, dispatch_error, status: dispatch_error ? 'dispatch_failed' : 'pending' }) as const
  const blocked = [{ order_id: 7, reason: 'Only 0 of Mug can be sold.' }, { reason: 'No phone' }]
  const rows = [row({ order_id: 7, order_number: 'C' })]
  const told = (...outcome: Parameters<typeof reasonsOf>) => tellReasons(reasonsOf(...outcome))?.description
  expect(told([parcel('A', null), parcel('B', 'Not served')], blocked, rows)).toBe(
    '#B: Not served. #C: Only 0 of Mug can be sold. No phone.',
  )
  expect(told([parcel('A', null)], [])).toBeUndefined()
  const full = ['D', 'E', 'F', 'G', 'H'].map((number) => parcel(number, 'Full.'))
  expect(told(full, [])).toBe('#D, #E, #F and 2 more: Full.')
  const various = ['D', 'E', 'F', 'G', 'H'].map((number) => parcel(number, `No ${number}`))
  expect(told(various, [])).toBe('#D: No D. #E: No E. #F: No F. And 2 more.')
})
