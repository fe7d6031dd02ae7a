import { expect, test } from 'vitest'
import { locations, matchLocation } from './locations'

test('every district is there once', () => {
  const districts = locations.filter((one) => one.type === 'district')
  expect(new Set(districts.map((one) => one.name)).size).toBe(64)
})

test.each([
  ['House 14, Road 7/A, Dhanmondi, Dhaka 1209', 'Dhanmondi, Dhaka'],
  ['বাড়ি ৫, মিরপুর, ঢাকা', 'Mirpur, Dhaka'],
  ['Kotwali, Chattogram', 'Kotwali, Chattogram'],
  ['Kotwali, Chittagong', 'Kotwali, Chattogram'],
  ['Sherpur', 'Sherpur'],
  ['near zindabazar point', 'Zindabazar, Sylhet Sadar, Sylhet'],
  ['House 3, Road 9', undefined],
])('%s lies in %s', (address, path) => {
  expect(matchLocation(address)?.path).toBe(path)
})
