/*
 * Checks that the text shown for editing and the fields stored from it fit together, for an
 * address whose street already ends in its area.
 */
import { expect, test } from 'vitest'
import type { CustomerAddress } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import { addressText, changedAddress } from './saved-address'

const savar = { id: 7, name: 'Savar', type: 'upazila', district: 'Dhaka' } as Location
const sylhet = { id: 9, name: 'Sylhet', type: 'district' } as Location
const address = {
  ...{ id: 1, line1: 'House 5, Savar', area: 'Savar', postal_code: '1340' },
  ...{ district: 'Dhaka', location_id: 7, location: savar },
} as CustomerAddress

// "Savar" is both in the street and the area, yet appears once.
test('an address names no place twice', () => {
  expect(addressText(address)).toBe('House 5, Savar, 1340')
})

// Moving from place 7 to 9 clears the area and postal code, while "House 5" survives without its
// old ending.
test.each([
  ['its street is corrected', 'House 6, Savar, 1340', savar, ['House 6', 'Savar', 'Dhaka', '1340']],
  ['its postal code is taken away', 'House 5, Savar', savar, ['House 5', 'Savar', 'Dhaka', null]],
  ['the customer moves', 'House 5, Savar, 1340', sylhet, ['House 5', null, 'Sylhet', null]],
])('a saved address when %s', (_, line1, location, stored) => {
  const { line1: street, area, district, postal_code } = changedAddress({ address, location, line1 })
  expect([street, area, district, postal_code]).toEqual(stored)
})
