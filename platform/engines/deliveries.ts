import type { ConsignmentStatus } from '@/data/delivery'
import { type FulfillmentStatus, nextFulfillmentStatuses } from '@/data/order-status'
import { Refusal } from '../core/refusal'
import type { Shop } from '../core/world'
import { type ConsignmentRecord, consignments, currentParcel } from './delivery-records'
import { announcing } from './order-notices'
import { orders } from './order-records'
import { changeFulfillment, changeOrder } from './orders'
import { advance } from './parcels'

/** How far an order is when its parcel is there. A parcel that went back to its start frees the order. */
const FULFILLMENT: Record<ConsignmentStatus, FulfillmentStatus> = {
  claimed: 'processing',
  dispatch_error: 'processing',
  pending: 'processing',
  picked_up: 'shipped',
  in_transit: 'shipped',
  out_for_delivery: 'shipped',
  on_hold: 'on_hold',
  delivered: 'delivered',
  partial_delivered: 'partial_delivered',
  returned: 'returned',
  cancelled: 'unfulfilled',
  dispatch_failed: 'dispatch_failed',
}

/** Lets an order follow its parcel, except where somebody has already moved it further by hand. */
export function followParcel(shop: Shop, parcel: ConsignmentRecord) {
  const order = orders(shop).get(parcel.order_id)
  if (!order || order.archived_at || currentParcel(shop, order.id) !== parcel) return
  const isOff = parcel.status === 'cancelled' || parcel.status === 'dispatch_failed'
  if (parcel.provider) order.tracking_number = isOff ? null : parcel.tracking_code

  const to = FULFILLMENT[parcel.status]
  announcing(shop, order, () => {
    if (nextFulfillmentStatuses(order.fulfillment_status ?? 'unfulfilled').includes(to)) {
      changeFulfillment(shop, order, to, null)
    } else if (parcel.status === 'cancelled' && order.status !== 'cancelled') {
      changeOrder(shop, order, (next) => {
        next.fulfillment_status = to
      })
    }
  })
}

/** Moves every parcel to where it is by now. An order that can't follow, for want of stock, stays behind. */
export function moveParcels(shop: Shop) {
  for (const parcel of consignments(shop).all()) {
    try {
      if (advance(shop, parcel)) followParcel(shop, parcel)
    } catch (error) {
      if (!(error instanceof Refusal)) throw error
    }
  }
}
