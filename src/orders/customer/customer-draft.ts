import type { Customer } from '@/data/customers'
import type { Location } from '@/data/delivery'
import { deriveCityArea } from '@/data/delivery-rules'
import type { FulfillmentType } from '@/data/order-status'
import type { Order, OrderChanges } from '@/data/orders'

/** The rules of the customer form: what it starts with, what another customer fills in, and what is saved. */

export interface CustomerDraft {
  customerId: number | null
  fulfillmentType: FulfillmentType
  recipientName: string
  recipientPhone: string
  line1: string
  line2: string
  postalCode: string
  location: Location | null
  trackingNumber: string
  notes: string
}

const hasOwnAddress = (order: Order) =>
  [
    order.shipping_line1,
    order.shipping_line2,
    order.shipping_area,
    order.shipping_city,
    order.shipping_district,
    order.shipping_postal_code,
    order.location,
  ].some((part) => part !== null)

export function startDraft(order: Order): CustomerDraft {
  const saved = hasOwnAddress(order) ? null : order.customer?.default_address
  return {
    customerId: order.customer_id,
    fulfillmentType: order.fulfillment_type,
    recipientName: order.recipient_name ?? order.customer?.name ?? '',
    recipientPhone: order.recipient_phone ?? order.customer?.phone ?? '',
    line1: (saved ? saved.line1 : order.shipping_line1) ?? '',
    line2: (saved ? saved.line2 : order.shipping_line2) ?? '',
    postalCode: (saved ? saved.postal_code : order.shipping_postal_code) ?? '',
    location: (saved ? saved.location : order.location) ?? null,
    trackingNumber: order.tracking_number ?? '',
    notes: order.notes ?? '',
  }
}

/** Takes over a newly chosen customer's name and phone where none is typed, and the address as a whole or not at all. */
export function fillFrom(draft: CustomerDraft, customer: Customer): CustomerDraft {
  const filled = {
    ...draft,
    recipientName: draft.recipientName || customer.name,
    recipientPhone: draft.recipientPhone || (customer.phone ?? ''),
  }
  const address = customer.addresses.find((one) => one.is_default) ?? customer.addresses[0]
  if (!address || draft.line1 || draft.line2 || draft.postalCode || draft.location) return filled
  return {
    ...filled,
    line1: address.line1 ?? '',
    line2: address.line2 ?? '',
    postalCode: address.postal_code ?? '',
    location: address.location,
  }
}

/**
 * An order whose typed places were never matched to a location keeps them, unless the user chose a location or cleared
 * one: nothing that the form does not show may be lost by saving it.
 */
function places(draft: CustomerDraft, order: Order) {
  if (!draft.location && !order.location) {
    return {
      shipping_city: order.shipping_city,
      shipping_area: order.shipping_area,
      shipping_district: order.shipping_district,
    }
  }
  const { city, area } = deriveCityArea(draft.location)
  return { shipping_city: city || null, shipping_area: area || null, shipping_district: city || null }
}

export const customerChanges = (draft: CustomerDraft, order: Order): OrderChanges => ({
  customer_id: draft.customerId,
  fulfillment_type: draft.fulfillmentType,
  tracking_number: draft.trackingNumber || null,
  notes: draft.notes || null,
  recipient_name: draft.recipientName || null,
  recipient_phone: draft.recipientPhone || null,
  shipping_line1: draft.line1 || null,
  shipping_line2: draft.line2 || null,
  shipping_postal_code: draft.postalCode || null,
  ...places(draft, order),
})
