/*
 * Tests the rules for zones without a page: the quick-add presets, the search for clashes and the
 * check before saving. The districts come from the platform's records, so the table of divisions
 * is tested against the names in use there.
 */
import { locations } from 'platform/records/locations'
import { expect, test } from 'vitest'
import type { ShippingZone } from '@/data/delivery/zones'
import { quickAdds } from './quick-adds'
import { clashText, findClash } from './zone-places'
import { newCharge, zoneProblem, zoneValues } from './zone-values'

const districts = locations.filter((one) => one.type === 'district')
/**
 * Holds just the name and the location ids, which is as much as the clash functions read; the cast
 * covers the rest.
 */
const zone = (name: string, places: typeof districts) =>
  ({ name, location_ids: places.map(({ id }) => id) }) as ShippingZone

test('quick adds cover the whole country, each district in one division', () => {
  const { whole, divisions } = quickAdds(districts)
  // Pairs of added and dropped districts for inside Dhaka, outside Dhaka and the whole country.
  expect(whole.map(({ add, drop }) => [add.length, drop.length])).toEqual([
    [1, 63],
    [63, 1],
    [64, 0],
  ])
  // 64 different districts show that none is left out; the same sum below shows that none is in
  // two divisions.
  expect(new Set(divisions.flatMap(({ add }) => add)).size).toBe(64)
  expect(divisions.reduce((sum, { add }) => sum + add.length, 0)).toBe(64)
  const without = quickAdds(districts.filter(({ name }) => name !== 'Dhaka'))
  expect(without.whole.map(({ isPossible }) => isPossible)).toEqual([false, false, true])
})

test('a location that another zone covers is told, one inside it is not', () => {
  const [a, b, c, d, e] = districts
  const others = [zone('North', [a, b, c, d]), zone('South', [e])]
  // The first district is already chosen, so it isn't reported although North holds it. Four
  // remain: three are named and one is counted.
  const clash = findClash([a, b, c, d, e], [a], others)
  expect(clash && clashText(clash)).toBe(
    `${b.path}, ${c.path}, ${d.path} +1 more already belong to North, South. Move here and remove from there? Nothing changes in the other zone until you save this one.`,
  )
  const inside = locations.filter((one) => one.district_id === a.id && one !== a)
  // These places lie in a district that North covers, but no zone holds their own ids.
  expect(findClash(inside, [], others)).toBeUndefined()
})

// The empty change leaves the blank "Standard" row, which has a name but no cost. In the last case
// a cost of zero is valid, and the row without any text is ignored.
test.each([
  [{ name: ' ' }, 'Zone name is required'],
  [{}, 'Enter a valid cost for "Standard"'],
  [{ charges: [{ ...newCharge('Express'), cost: '-1.00' }] }, 'Enter a valid cost for "Express"'],
  [{ charges: [{ ...newCharge(), cost: '60' }] }, 'Each delivery charge needs a name'],
  [{ charges: [{ ...newCharge('Free'), cost: '0' }, newCharge()] }, undefined],
])('a zone with %o: %s', (changes, problem) => {
  expect(zoneProblem({ ...zoneValues(), name: 'Hills', ...changes })).toBe(problem)
})
