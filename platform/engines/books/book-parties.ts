import type { Shop } from '../../core/world'
import { type BookParty, parties } from '../../records/books'
import { customers } from '../../records/customers'
import { couriers } from '../../records/delivery'
import { suppliers } from '../../records/purchases'

const SOURCES = { customer: customers, supplier: suppliers, courier: couriers }

/** The customer, supplier or courier behind a party, as long as there is one. */
export const sourceOf = (shop: Shop, { type, source_id }: BookParty) =>
  type in SOURCES ? SOURCES[type as keyof typeof SOURCES](shop).get(source_id) : undefined

/** A party by the name and number that its own record has now. */
export function findParty(shop: Shop, id: number | null | undefined): BookParty | undefined {
  const party = parties(shop).get(id)
  const source = party && sourceOf(shop, party)
  return source ? { ...party, name: source.name, phone: source.phone ?? null } : party
}
