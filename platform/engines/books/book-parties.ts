import type { Shop } from '../../core/world'
import { type BookParty, parties, partyOf } from '../../records/books'
import { customers } from '../../records/customers'
import { couriers } from '../../records/delivery'
import type { OrderRecord } from '../../records/orders'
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

/** The party that stands for an order's buyer. A guest's is listed only while something is owed. */
export function buyerParty(shop: Shop, { customer_id, recipient_name, recipient_phone, order_number }: OrderRecord) {
  const customer = customers(shop).get(customer_id)
  if (customer) return partyOf(shop, { ...customer, type: 'customer' })
  // Two guests of one name are the same person only by their phone number.
  const name = recipient_phone ? recipient_name || 'Guest' : `${recipient_name || 'Guest'} (${order_number})`
  const phone = recipient_phone || null
  const known = parties(shop).first(
    (one) => one.type === 'customer' && one.source_id === null && one.name === name && one.phone === phone,
  )
  return known ?? parties(shop).add({ name, type: 'customer', phone, source_id: null, is_deleted: true })
}
