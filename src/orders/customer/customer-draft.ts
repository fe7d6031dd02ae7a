import { type Customer, usualAddress } from '@/data/customers/customers'
import { deriveCityArea } from '@/data/delivery/delivery-rules'
import type { Location } from '@/data/delivery/locations'
import type { FulfillmentType } from '@/data/orders/order-status'
import type { Order, OrderChanges } from '@/data/orders/orders'
import { type DeliveryAddress, deliveryAddress, joinKnown, remarkOf } from '@/data/orders/recipient'
import { formatPhone } from '@/ui/format'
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
  /** Without the address that they may begin with: it follows the one above. */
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
  notes: remarkOf(order),
})

/** A customer as far as a delivery is concerned. */
interface Receiver {
  name: string
  phone: string | null
  address: DeliveryAddress | null
}

export const receiverOf = (customer: Customer): Receiver => ({
  name: customer.name,
  phone: customer.phone,
  address: usualAddress(customer) ?? null,
})

/** What a customer brings into the form. */
type Filling = Pick<CustomerDraft, 'recipientName' | 'recipientPhone'> & AddressDraft

const NOWHERE: AddressDraft = { line1: '', line2: '', postalCode: '', ...placed(null) }

const fillingOf = ({ name, phone, address }: Receiver): Filling => ({
  recipientName: name,
  recipientPhone: storedPhone(phone),
  ...(address ? addressDraft(address) : NOWHERE),
})

/** The order's own customer, with whom the form begins. */
export const ownReceiver = ({ customer }: Order): Receiver | null =>
  customer && { name: customer.name, phone: customer.phone, address: customer.default_address }

/** What the form holds of the order's customer, since the order itself says nothing of it. */
export function filledAtStart(order: Order): Partial<Filling> {
  const own = ownReceiver(order)
  if (!own) return {}
  const { recipientName, recipientPhone } = fillingOf(own)
  // A place may have been set for an order that still goes to the customer's saved address.
  const { location: _, ...stored } = deliveryAddress({ ...order, customer: null })
  return {
    ...(order.recipient_name === null && { recipientName }),
    ...(order.recipient_phone === null && { recipientPhone }),
    ...(Object.values(stored).every((part) => part === null) && addressDraft(deliveryAddress(order))),
  }
}

const addressText = ({ line1, line2, postalCode, location, places }: Partial<AddressDraft>) =>
  [line1, line2, postalCode, location?.id, places?.area, places?.city, places?.district].join('\n').trim()

/**
 * Takes a newly chosen customer's name, phone and address in place of what is empty or was filled in from the one before.
 * What is stored on the order, or was typed, stays; the address as a whole or not at all.
 */
export function fillFrom(draft: CustomerDraft, customer: Receiver, filled: Partial<Filling>): Partial<Filling> {
  const { recipientName, recipientPhone, ...address } = fillingOf(customer)
  const isFree = (name: 'recipientName' | 'recipientPhone') => !draft[name] || draft[name] === filled[name]
  const present = addressText(draft)
  return {
    ...(isFree('recipientName') && { recipientName }),
    ...(isFree('recipientPhone') && { recipientPhone }),
    ...((!present || present === addressText(filled)) && address),
  }
}

/** Who gets the parcel and where, once that is not the customer at an address of their own. */
export function otherReceiver(draft: CustomerDraft, customer: Receiver) {
  const { recipientName, recipientPhone, ...address } = fillingOf(customer)
  const isOther =
    (draft.recipientName || recipientName) !== recipientName ||
    (draft.recipientPhone || recipientPhone) !== recipientPhone ||
    (addressText(draft) || addressText(address)) !== addressText(address)
  if (!isOther || draft.fulfillmentType !== 'delivery') return
  const phone = draft.recipientPhone || recipientPhone
  return joinKnown([draft.recipientName || recipientName, phone && formatPhone(phone), draft.line1, draft.places.city])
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
