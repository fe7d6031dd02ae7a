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
  // Of a pickup nothing was asked yet, unless it was a delivery before.
  const isNew = before.fulfillment_type === 'pickup' && !Number(before.delivery_charge)
  const to = quoteFor(next)
  if (to === undefined || (!isNew && to === quoteFor(before))) return
  next.delivery_charge = to
  reprice(shop, next)
}
