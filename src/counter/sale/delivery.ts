import type { CartInput } from '@/data/counter/counter'
import type { SavedCart } from '@/data/counter/registers'
import { type AddressInput, type Customer, usualAddress } from '@/data/customers/customers'
import { deriveCityArea, joinAddress } from '@/data/delivery/delivery-rules'
import type { Order } from '@/data/orders/orders'
import { addressNote } from '@/data/orders/recipient'
import type { Sale } from './sale'

/** Where a delivery goes: what the cashier entered, else the customer's own address. */
export function deliveryOf(sale: Pick<Sale, 'address' | 'location'>, customer: Customer | null | undefined) {
  const saved = customer && usualAddress(customer)
  // An address that was emptied is no longer the customer's own.
  const isOwn = sale.address === null
  const typed = sale.address?.trim() ?? ''
  // A new street is rarely in the old place.
  const ownLocation = isOwn ? (saved?.location ?? null) : null
  const location = sale.location ?? ownLocation
  const isMoved = location?.id !== saved?.location?.id
  const savedLine = saved ? joinAddress([saved.line1, isMoved ? null : saved.area]) : ''
  const { city, area } = deriveCityArea(location)
  return {
    saved,
    location,
    line: isOwn ? savedLine : typed,
    /** As the address field shows it, blanks included. */
    text: sale.address ?? savedLine,
    city: city || (isOwn ? (saved?.district ?? '') : ''),
    area,
    /** The cashier entered a street or picked a place: the customer's saved address is out of date. */
    isNew: Boolean((typed && typed !== savedLine) || (sale.location && isMoved)),
  }
}

type Delivery = ReturnType<typeof deliveryOf>

/** Where a cart that was put aside goes, unless that is the customer's own address by now. */
export function enteredIn(
  { fulfillment_type, shipping_line1, location }: Pick<Order, 'fulfillment_type' | 'shipping_line1' | 'location'>,
  customer: Customer | null | undefined,
): Pick<SavedCart, 'address' | 'location'> | undefined {
  const own = deliveryOf({ address: null, location: null }, customer)
  // The server finds a place for an address that has none.
  const isOwn = (shipping_line1 ?? '') === own.line && (!own.location || own.location.id === location?.id)
  if (fulfillment_type !== 'delivery' || isOwn || !(shipping_line1 || location)) return undefined
  return { address: shipping_line1 ?? undefined, location: location ?? undefined }
}

type DeliveryFields = Pick<
  CartInput,
  | 'recipient_name'
  | 'recipient_phone'
  | 'shipping_line1'
  | 'shipping_city'
  | 'shipping_area'
  | 'shipping_district'
  | 'location_id'
>

export const deliveryFields = (
  { line, city, area, location }: Delivery,
  customer: Customer | undefined,
): DeliveryFields => ({
  recipient_name: customer?.name || undefined,
  recipient_phone: customer?.phone || undefined,
  shipping_line1: line || undefined,
  shipping_city: city || undefined,
  shipping_area: area || undefined,
  shipping_district: city || undefined,
  location_id: location?.id,
})

/** The note that the people who pack the order read. */
export function orderNotes({ line, city }: Delivery, { fulfillment, remark }: Pick<Sale, 'fulfillment' | 'remark'>) {
  const address = addressNote({ fulfillment_type: fulfillment, shipping_city: city, shipping_line1: line })
  return [address, remark].filter(Boolean).join('\n')
}

/** The customer's address as this delivery leaves it. */
export const addressAfterSale = ({ saved, location, line, city, area }: Delivery): AddressInput => ({
  id: saved?.id,
  district: city || null,
  line1: line,
  area: area || null,
  // A postal code belongs to its place.
  postal_code: saved && location?.id === saved.location?.id ? saved.postal_code : null,
  location_id: location?.id ?? null,
  is_default: true,
})
