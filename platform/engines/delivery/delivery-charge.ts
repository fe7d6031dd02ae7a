import { isSendable } from '@/data/orders/order-status'
import type { Shop } from '../../core/world'
import { currentParcel, deliveryQuote, isUnderway } from '../../records/delivery'
import { isClosed, type OrderRecord } from '../../records/orders'
import { reprice } from '../orders/order-pricing'
import { destinationOf } from './dispatch'

/**
 * Charges an order that goes elsewhere what that place costs. What was typed by hand stays, and so does the charge of
 * whatever has left the shop.
 */
export function followPlace(shop: Shop, before: OrderRecord, next: OrderRecord) {
  const parcel = currentParcel(shop, next.id)
  const isHere = isSendable(next.fulfillment_status) && !(parcel && isUnderway(parcel))
  if (next.fulfillment_type === 'pickup' || isClosed(next) || !isHere) return
  const [from, to] = [before, next].map((one) => deliveryQuote(shop, destinationOf(shop, one).location?.id ?? null))
  const { delivery_charge: charge, fulfillment_type } = before
  // Nothing was asked for yet where there was nothing to deliver, or no place to quote for.
  const isOpen = !Number(charge) && (fulfillment_type === 'pickup' || from === undefined)
  if (to === undefined || to === charge || !(isOpen || charge === from)) return
  next.delivery_charge = to
  reprice(shop, next)
}
