/*
 * Checks in which order partyOptions offers parties, how it labels them and whether a search finds
 * them.
 */
import { expect, test } from 'vitest'
import type { Party, PartyType } from '@/data/books/parties'
import { searchOptions } from '@/ui/picker/options'
import { partyOptions } from './booked-parties'

/**
 * The cast lets a test use types that PartyType doesn't know, such as 'agent'.
 */
const party = (id: number, type: string, more: Partial<Party> = {}): Party => ({
  id,
  type: type as PartyType,
  name: `${type} ${id}`,
  phone: null,
  due: '0.00',
  owe: '0.00',
  ...more,
})

test("the shop's own parties come first, and whoever shares his name is found by his number", () => {
  const name = 'Rina Akter'
  const options = partyOptions([
    party(1, 'customer', { source: 'customer', name, phone: '8801712345678' }),
    party(2, 'other', { name: 'Landlord', phone: '8801812345678' }),
    party(3, 'customer', { source: 'customer', name, phone: '8801912345678' }),
    party(4, 'customer', { source: 'customer', name, due: '880.00' }),
  ])
  // The landlord leads although 'other' ranks behind 'customer', because own parties are sorted
  // before types are compared. The customers tie and keep their order.
  expect(options.map(({ value }) => value)).toEqual(['2', '1', '3', '4'])
  // He has no phone, so what he owes tells him from the others of that name.
  expect(options[3].label).toBe('Rina Akter · owes ৳880.00')
  expect(options[0].label).toBe('Landlord')
  // The number is typed without the 88 with which it is stored.
  expect(searchOptions(options, 'rina 01912345678').map(({ value }) => value)).toEqual(['3'])
})

test('parties are offered by the order of their type, unknown types last', () => {
  const parties = [
    party(1, 'agent'),
    party(2, 'courier'),
    party(3, 'vendor'),
    party(4, 'employee'),
    party(5, 'supplier'),
  ]
  expect(partyOptions(parties)).toMatchObject([
    { value: '4', label: 'employee 4', group: 'Employees' },
    { value: '3', label: 'vendor 3', group: 'Vendors / Suppliers' },
    { value: '5', label: 'supplier 5', group: 'Vendors / Suppliers' },
    { value: '2', label: 'courier 2', group: 'Couriers' },
    { value: '1', label: 'agent 1', group: 'Other' },
  ])
  // The list that was passed in keeps its order, since a copy is sorted.
  expect(parties[0].id).toBe(1)
})
