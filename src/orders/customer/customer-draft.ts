import type { Customer } from '@/data/customers'
import type { Location } from '@/data/delivery'
import { deriveCityArea } from '@/data/delivery-rules'
import type { FulfillmentType } from '@/data/order-status'
import type { Order, OrderChanges } from '@/data/orders'
import { type DeliveryAddress, deliveryAddress } from '@/orders/recipient'
import { storedPhone } from '@/ui/input/phone-number'

/** The rules of the customer form: what it starts with, what another customer fills in, and what is saved. */

interface AddressDraft {
  line1: string
  line2: string
  postalCode: string
  location: Location | null
  /**
   * The names of a location that is chosen here. Until then they stay as they were typed: the location found for them
   * may be missing, or say less than they do.
   */
  places: Pick<DeliveryAddress, 'area' | 'city' | 'district'>
}

export interface CustomerDraft extends AddressDraft {
  customerId: number | null
  fulfillmentType: FulfillmentType
  recipientName: string
  recipientPhone: string
  trackingNumber: string
  notes: string
}

/** A location that was chosen, or cleared, with its names. */
export function placed(location: Location | null): Pick<AddressDraft, 'location' | 'places'> {
  const { city, area } = deriveCityArea(location)
  return { location, places: { area: area || null, city: city || null, district: city || null } }
}

const addressDraft = ({
  line1,
  line2,
  postal_code,
  location,
  area,
  city,
  district,
}: DeliveryAddress): AddressDraft => ({
  line1: line1 ?? '',
  line2: line2 ?? '',
  postalCode: postal_code ?? '',
  ...placed(location),
  ...((area || city || district) && { places: { area, city, district } }),
})

export const startDraft = (order: Order): CustomerDraft => ({
  customerId: order.customer_id,
  fulfillmentType: order.fulfillment_type,
  recipientName: order.recipient_name ?? order.customer?.name ?? '',
  recipientPhone: storedPhone(order.recipient_phone ?? order.customer?.phone),
  ...addressDraft(deliveryAddress(order)),
  trackingNumber: order.tracking_number ?? '',
  notes: order.notes ?? '',
})

/** Takes over a newly chosen customer's name and phone where none is typed, and the address as a whole or not at all. */
export function fillFrom(draft: CustomerDraft, customer: Customer): CustomerDraft {
  const address = customer.addresses.find((one) => one.is_default) ?? customer.addresses[0]
  const hasAddress = draft.line1 || draft.line2 || draft.postalCode || draft.location
  return {
    ...draft,
    recipientName: draft.recipientName || customer.name,
    recipientPhone: draft.recipientPhone || (customer.phone ?? ''),
    ...(address && !hasAddress && addressDraft(address)),
  }
}

export const customerChanges = (draft: CustomerDraft): OrderChanges => ({
  customer_id: draft.customerId,
  fulfillment_type: draft.fulfillmentType,
  tracking_number: draft.trackingNumber || null,
  notes: draft.notes || null,
  recipient_name: draft.recipientName || null,
  recipient_phone: draft.recipientPhone || null,
  shipping_line1: draft.line1 || null,
  shipping_line2: draft.line2 || null,
  shipping_city: draft.places.city,
  shipping_area: draft.places.area,
  shipping_district: draft.places.district,
  shipping_postal_code: draft.postalCode || null,
})
