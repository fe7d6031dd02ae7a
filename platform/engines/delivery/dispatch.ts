import { flagReason } from '@/data/delivery/delivery-rules'
import type { DispatchPreflightRow, DispatchResult } from '@/data/delivery/dispatch'
import type { Location } from '@/data/delivery/locations'
import { isSendable } from '@/data/orders/order-status'
import { deliveryAddress, formatDeliveryAddress } from '@/data/orders/recipient'
import { conflict, Refusal } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { type CourierRecord, consignments, couriers, currentParcel, isUnderway, zoneOf } from '../../records/delivery'
import { fulfillmentOf, type OrderRecord, orders, originalOf } from '../../records/orders'
import { showOrder } from '../orders/order-answers'
import { followShelf } from '../orders/order-stock'
import { courierAreas, resolveArea } from './courier-areas'
import { followParcel, moveParcels } from './deliveries'
import { bookParcel, type Destination } from './parcels'

/** Who gets an order, and where: the address that the dashboard shows, as a whole. */
export function destinationOf(shop: Shop, order: OrderRecord): Destination & { location: Location | null } {
  const shown = showOrder(shop, order)
  const { line1, location } = deliveryAddress(shown)
  return {
    name: order.recipient_name ?? shown.customer?.name ?? null,
    phone: order.recipient_phone ?? shown.customer?.phone ?? null,
    address: line1 ? formatDeliveryAddress(shown) : null,
    location,
  }
}

/** The courier that an order names, as long as the shop has him and works with him; else that of its zone. */
function courierOf(shop: Shop, order: OrderRecord, location: Location | null) {
  const ids = [order.courier_id, zoneOf(shop, location?.id ?? null)?.courier_id]
  const known = ids.flatMap((id) => couriers(shop).get(id) ?? [])
  return known.find((courier) => courier.is_active) ?? known[0] ?? null
}

/** Why an order can never be sent as it stands, whatever its address. */
export function closedReason(shop: Shop, order: OrderRecord) {
  const parcel = currentParcel(shop, order.id)
  if (order.archived_at) return 'The order is deleted'
  if (order.fulfillment_type === 'pickup') return 'The customer picks this order up'
  if (order.is_held) return 'The order is held until the buyer is verified'
  if (['draft', 'cancelled', 'refunded'].includes(order.status)) return `The order is ${order.status}`
  if (parcel && isUnderway(parcel)) return 'A courier has this order already'
  if (!isSendable(order.fulfillment_status)) return `The order is ${fulfillmentOf(order).replace('_', ' ')} already`
}

/** What a service charges: less where the shop is. */
const feeOf = (courier: CourierRecord | null, location: Location | null) =>
  courier?.provider && location ? (location.district === 'Dhaka' ? '60.00' : '110.00') : null

/** Whether an order can be handed over, and what keeps it from that. */
export function readiness(shop: Shop, order: OrderRecord): DispatchPreflightRow {
  const { name, phone, address, location } = destinationOf(shop, order)
  const courier = courierOf(shop, order, location)
  const provider = courier?.provider
  const area = provider && location ? resolveArea(shop, order.id, provider, location) : null
  const closed = closedReason(shop, order)
  const original = originalOf(shop, order)

  // What can't be sent at all has nothing to mend.
  const missing = closed
    ? []
    : [
        { need: 'address', is: !address, text: 'The street address is missing' },
        { need: 'address', is: !phone, text: 'The phone number is missing' },
        { need: 'location', is: !location, text: 'The delivery area is missing' },
        { need: 'courier', is: location && !courier, text: 'No courier is set for this area' },
        { need: 'courier', is: courier && !courier.is_active, text: `${courier?.name} is switched off` },
        {
          need: 'connection',
          is: courier && courier.type !== 'internal' && !courier.is_connected,
          text: `${courier?.name} is not connected`,
        },
        { need: 'area', is: provider && location && !area, text: `${courier?.name} needs to know the exact area` },
      ].filter((one) => one.is)
  const needs = (need: string) => missing.some((one) => one.need === need)
  const areas = needs('area') && provider && location ? courierAreas(provider, location, address) : []

  return {
    order_id: order.id,
    order_number: order.order_number,
    customer_name: name,
    customer_phone: phone,
    customer_address: address,
    courier_id: courier?.id ?? null,
    courier_name: courier?.name ?? null,
    estimated_fee: feeOf(courier, location),
    blockers: closed ? [closed] : missing.map((one) => one.text),
    needs_address: needs('address'),
    needs_location: needs('location'),
    needs_courier: needs('courier'),
    needs_courier_connection: needs('connection'),
    needs_courier_area: needs('area'),
    suggested_courier_location_id: areas.find((one) => one.suggested)?.id ?? null,
    resolved_courier_location: area,
    matched_location: location && { path: location.path },
    fraud_checked_at: order.fraud_checked_at,
    fraud_risk_level: order.fraud_risk_level,
    fraud_report_count: order.fraud_report_count,
    fraud_cancel_count: order.fraud_cancel_count,
    fraud_total_count: order.fraud_total_count,
    is_possible_duplicate: original !== null,
    duplicate_of_order_id: original?.id ?? null,
    duplicate_of_order_number: original?.order_number ?? null,
  }
}

/** Hands an order to its courier. What is flagged goes only when somebody has seen the flag. */
function send(shop: Shop, order: OrderRecord, acknowledged: boolean) {
  const row = readiness(shop, order)
  const reason = row.blockers.join('. ') || (acknowledged ? null : flagReason(row))
  if (reason) throw conflict(reason)
  const courier = couriers(shop).find(row.courier_id)
  const parcel = bookParcel(shop, {
    order,
    courier,
    destination: destinationOf(shop, order),
    fee: row.estimated_fee,
    area: row.resolved_courier_location,
  })
  try {
    followParcel(shop, parcel)
  } catch (error) {
    // Where the stock refuses, the order has not changed.
    consignments(shop).remove(parcel.id)
    followShelf(shop, order)
    throw error
  }
  Object.assign(order, { courier_id: courier.id, dispatch_error: null })
  return { order_id: order.id, consignment_id: parcel.id }
}

/** Hands over what can go. One that is refused, for want of stock too, keeps none of the others in the shop. */
export function dispatch(shop: Shop, ids: number[], acknowledged: boolean): DispatchResult {
  const result: DispatchResult = { dispatched: [], blocked: [] }
  for (const id of new Set(ids)) {
    try {
      result.dispatched.push(send(shop, orders(shop).find(id), acknowledged))
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
      result.blocked.push({ order_id: id, reason: error.message })
    }
  }
  moveParcels(shop)
  return result
}
