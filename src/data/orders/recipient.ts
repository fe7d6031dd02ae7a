import type { CustomerAddress } from '@/data/customers/customers'
import type { OrderRow } from './orders'

/** Who receives an order, and where. Lists, labels, invoices and dispatch all name them by these functions. */

type Recipient = Pick<OrderRow, 'customer' | 'recipient_name' | 'recipient_phone'>

export const hasRecipient = (order: Recipient) => order.customer !== null || Boolean(order.recipient_name)

export const displayName = (order: Recipient) => order.customer?.name ?? order.recipient_name ?? 'Walk-in'

export const displayPhone = (order: Recipient) => order.customer?.phone ?? order.recipient_phone ?? null

/**
 * Who bought, as papers name them and payments are asked for. It is one person: whoever gets a present must not be sent
 * its bill.
 */
export function buyerOf({ customer, recipient_name, recipient_phone }: Recipient) {
  if (!customer) return { name: recipient_name, phone: recipient_phone, email: null }
  const isForThem = !customer.name || !recipient_name || recipient_name === customer.name
  return { ...customer, phone: customer.phone ?? (isForThem ? recipient_phone : null) }
}

/** Who takes the parcel, as labels and couriers name them: a customer may have it sent to somebody else. */
export const recipientName = (order: Recipient) => order.recipient_name || displayName(order)

export const recipientPhone = (order: Recipient) => order.recipient_phone || displayPhone(order)

export type DeliveryAddress = Pick<
  CustomerAddress,
  'line1' | 'line2' | 'area' | 'city' | 'district' | 'postal_code' | 'location'
>

type Delivered = Pick<
  OrderRow,
  | 'customer'
  | 'shipping_line1'
  | 'shipping_line2'
  | 'shipping_area'
  | 'shipping_city'
  | 'shipping_district'
  | 'shipping_postal_code'
  | 'location'
>

/**
 * The order's own address, or the customer's saved one when the order has none. They are never mixed: a street of the
 * one and a district of the other would send the parcel to a place where nobody lives.
 */
export function deliveryAddress(order: Delivered): DeliveryAddress {
  const own = {
    line1: order.shipping_line1 ?? null,
    line2: order.shipping_line2 ?? null,
    area: order.shipping_area ?? null,
    city: order.shipping_city ?? null,
    district: order.shipping_district ?? null,
    postal_code: order.shipping_postal_code ?? null,
  }
  const saved = order.customer?.default_address
  const isOwn = !saved || Object.values(own).some((part) => part !== null)
  // A location may have been set for this order while it still goes to the saved address.
  return isOwn ? { ...own, location: order.location } : { ...saved, location: order.location ?? saved.location }
}

/** Joins what is there of a text's parts. */
export const joinKnown = (parts: (string | null | undefined | false)[], separator = ', ') =>
  parts.filter(Boolean).join(separator)

/** The address on one line, or null when there is none. */
export function formatDeliveryAddress(order: Delivered) {
  const { line1, line2, area, city, district, postal_code } = deliveryAddress(order)
  const places = [area, city === area ? null : city].filter((place) => place !== district)
  return (
    joinKnown([line1 && joinKnown([line1, line2]), joinKnown(places), joinKnown([district, postal_code], ' ')]) || null
  )
}

type Noted = Partial<Pick<OrderRow, 'fulfillment_type' | 'shipping_city' | 'shipping_line1'>>

/** The address as the notes begin with it, for whoever packs a sale of the counter. */
export function addressNote({ fulfillment_type, shipping_city: city, shipping_line1: line }: Noted) {
  if (fulfillment_type === 'pickup' || !(city || line)) return ''
  // In one line, after which the remark begins.
  return `Deliver to ${city ?? ''}: ${line ?? ''}`.trim().replace(/\s*\n\s*/g, ', ')
}

type Notes = Noted & Pick<Partial<OrderRow>, 'notes'>

const isNoted = (order: Notes) => Boolean(addressNote(order) && order.notes?.startsWith(addressNote(order)))

/** What an order's notes say beside the address that they may begin with. */
export const remarkOf = (order: Notes) =>
  (isNoted(order) ? order.notes?.slice(addressNote(order).length).trimStart() : order.notes) ?? ''

/** The notes of an order that goes elsewhere: where they named its address, they name the new one. */
export const movedNotes = (order: Notes, to: Noted, remark = remarkOf(order)) =>
  [isNoted(order) && addressNote(to), remark].filter(Boolean).join('\n') || null
