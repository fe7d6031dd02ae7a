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
  if (next.fulfillment_type === 'pickup' || isClosed(next) || !isHere || next.is_charge_typed) return
  const quoteFor = (order: OrderRecord) => deliveryQuote(shop, destinationOf(shop, order).location?.id ?? null)
  const to = quoteFor(next)
  if (to === undefined || (before.fulfillment_type !== 'pickup' && to === quoteFor(before))) return
  next.delivery_charge = to
  reprice(shop, next)
}
