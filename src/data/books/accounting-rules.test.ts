/*
 * Pins how partyOptions turns parties into options: ids become strings, groups follow the order of
 * the types, vendors and suppliers share one group, and a type without a group lands in Other at
 * the end.
 */
import { expect, test } from 'vitest'
import { partyOptions } from './accounting-rules'
import type { Party, PartyType } from './parties'

test('parties are offered by the order of their type, unknown types last', () => {
  const party = (id: number, type: string): Party => ({
    id,
    type: type as PartyType,
    name: `${type} ${id}`,
    phone: null,
    due: '0.00',
    owe: '0.00',
  })
  const parties = [
    party(1, 'agent'),
    party(2, 'courier'),
    party(3, 'vendor'),
    party(4, 'employee'),
    party(5, 'supplier'),
  ]
  expect(partyOptions(parties)).toEqual([
    { value: '4', label: 'employee 4', group: 'Employees' },
    { value: '3', label: 'vendor 3', group: 'Vendors / Suppliers' },
    { value: '5', label: 'supplier 5', group: 'Vendors / Suppliers' },
    { value: '2', label: 'courier 2', group: 'Couriers' },
    { value: '1', label: 'agent 1', group: 'Other' },
  ])
  // Sorting must work on a copy: the caller's list still begins with id 1.
  expect(parties[0].id).toBe(1)
})
