/*
 * Checks the delivery rules with tables of cases: which shipments can be cancelled, when the cash
 * to collect has changed, why an order is flagged, and how a place splits into city and area. Each
 * row holds the inputs and, last, the expected answer.
 */
import { expect, test } from 'vitest'
import { canCancelConsignment, changedCash, deriveCityArea, flagReason } from './delivery-rules'
import type { DispatchPreflightRow } from './dispatch'
import type { Location } from './locations'

test.each([
  ['pending', true],
  ['in_transit', true],
  ['dispatch_error', true],
  ['claimed', false],
  ['partial_delivered', false],
] as const)('a shipment that is %s can be cancelled: %s', (status, answer) => {
  expect(canCancelConsignment(status)).toBe(answer)
})

test.each([
  ['pending', '330.00', { due: '230.00' }, '230.00'],
  ['claimed', '330.00', { due: '330.00', due_date: '2030-01-31' }, '0.00'],
  ['pending', '330.00', { due: '230.00', archived_at: '2026-01-01' }, undefined],
  ['in_transit', '331', { due: '330.50' }, undefined],
  ['delivered', '330.00', { due: '230.00' }, undefined],
] as const)('a %s parcel for %s, of %o, should rather collect %s', (status, cod_amount, order, cash) => {
  // The null due_date comes before the spread, so that a row with a date of its own overrides it.
  expect(changedCash({ status, cod_amount }, { due_date: null, ...order })).toBe(cash)
})

const duplicate = { is_possible_duplicate: true, duplicate_of_order_number: null, duplicate_of_order_id: 12 }

// The order of the checks matters: a duplicate wins over a high risk, and fraud reports win over
// cancelled parcels.
test.each<[Partial<DispatchPreflightRow>, string | null]>([
  [{ fraud_risk_level: 'medium' }, null],
  [{ fraud_risk_level: 'high' }, 'High risk · 0 of 0 past parcels cancelled'],
  [
    { fraud_risk_level: 'high', fraud_cancel_count: 3, fraud_total_count: 4 },
    'High risk · 3 of 4 past parcels cancelled',
  ],
  [{ fraud_risk_level: 'high', fraud_report_count: 1 }, 'High risk · 1 merchant fraud report filed'],
  [{ fraud_risk_level: 'high', fraud_report_count: 2 }, 'High risk · 2 merchant fraud reports filed'],
  [{ ...duplicate, fraud_risk_level: 'high' }, 'Possible duplicate of #12'],
  [{ ...duplicate, duplicate_of_order_number: 'INV-0007' }, 'Possible duplicate of #INV-0007'],
])('%o is flagged as: %s', (row, reason) => {
  // The rows are partial, so absent counts are undefined here; that is how "0 of 0" comes about.
  expect(flagReason(row as DispatchPreflightRow)).toBe(reason)
})

// A district is its own city and leaves the area empty; an area skips its upazila, so Ashulia is
// given rather than Savar.
test.each<[Partial<Location> | null, string, string]>([
  [null, '', ''],
  [{ type: 'district', name: 'Sylhet', district: 'Sylhet' }, 'Sylhet', ''],
  [{ type: 'upazila', name: 'Savar', district: 'Dhaka' }, 'Dhaka', 'Savar'],
  [{ type: 'area', name: 'Ashulia', district: 'Dhaka', upazila: 'Savar' }, 'Dhaka', 'Ashulia'],
])('%o is in the city %s, area %s', (location, city, area) => {
  expect(deriveCityArea(location as Location | null)).toEqual({ city, area })
})
