import { isOwn, type Party, type PartyType } from '@/data/books/parties'
import type { ChosenParty } from './party-picker'

interface PartyGroup {
  key: string
  /** Of its tab. */
  label: string
  /** Of its count, where it has one. */
  countLabel?: string
  /** Without any, all parties belong to it. */
  types?: PartyType[]
}

export const PARTY_GROUPS: PartyGroup[] = [
  { key: 'all', label: 'All', countLabel: 'Total Parties' },
  { key: 'customer', label: 'Customers', countLabel: 'Customers', types: ['customer'] },
  { key: 'supplier', label: 'Suppliers', countLabel: 'Suppliers', types: ['supplier', 'vendor'] },
  { key: 'employee', label: 'Employees', countLabel: 'Employees', types: ['employee'] },
  { key: 'manual', label: 'Manual', types: ['manual', 'other'] },
]

export const partiesOf = ({ types }: PartyGroup, parties: Party[]) =>
  types ? parties.filter(({ type }) => types.includes(type)) : parties

/** By what the books know a party. A customer or a supplier has no party before something was booked for it. */
export const bookedId = (party: Party) => (isOwn(party) ? party.id : party.party_id)

/** The same party as the books know it, for what is booked about it. */
export const asBooked = (party: Party): ChosenParty => ({ ...party, id: bookedId(party) ?? party.id })

export const typeName = ({ type }: Party) => type.charAt(0).toUpperCase() + type.slice(1)
