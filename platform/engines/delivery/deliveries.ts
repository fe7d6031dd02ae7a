import type { ConsignmentStatus } from '@/data/delivery/consignments'
import { type FulfillmentStatus, nextFulfillmentStatuses } from '@/data/orders/order-status'
import { Refusal } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { type ConsignmentRecord, consignments, currentParcel, isOff } from '../../records/delivery'
import { fulfillmentOf, orders } from '../../records/orders'
import { changeFulfillment, endReturn } from '../orders/fulfillment'
import { announcing } from '../orders/order-notices'
import { changeOrder } from '../orders/orders'
import { advance, carryParcel } from './parcels'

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

/** Where a parcel that is called back frees its order. One that has arrived or is back stays as it is. */
const ON_ITS_WAY: FulfillmentStatus[] = ['processing', 'shipped', 'on_hold']

/** Lets an order follow its parcel, except where somebody has already moved it further by hand. */
export function followParcel(shop: Shop, parcel: ConsignmentRecord) {
  const order = orders(shop).get(parcel.order_id)
  if (!order || order.archived_at || currentParcel(shop, order.id) !== parcel) return
  const [from, to] = [fulfillmentOf(order), FULFILLMENT[parcel.status]]
  announcing(shop, order, () => {
    if (nextFulfillmentStatuses(from).includes(to)) {
      changeFulfillment(shop, order, to, null)
    } else if (parcel.status === 'cancelled' && order.status !== 'cancelled' && ON_ITS_WAY.includes(from)) {
      changeOrder(shop, order, (next) => {
        next.fulfillment_status = to
      })
    } else if (from === 'returned') {
      carryParcel(shop, order)
      endReturn(shop, order, null)
    }
  })
  if (parcel.provider) order.tracking_number = isOff(parcel) ? null : parcel.tracking_code
}

/** Does something to a parcel. Its order follows when that has moved the parcel, and only then. */
export function moveParcel(
  shop: Shop,
  parcel: ConsignmentRecord,
  act: (shop: Shop, parcel: ConsignmentRecord) => void,
) {
  const { status } = parcel
  act(shop, parcel)
  if (parcel.status !== status) followParcel(shop, parcel)
}

/** Lets a parcel go on. An order that can't follow, for want of stock, stays behind. */
export function moveOn(...move: Parameters<typeof moveParcel>) {
  try {
    moveParcel(...move)
  } catch (error) {
    if (!(error instanceof Refusal)) throw error
  }
}

/** Moves every parcel to where it is by now. */
export function moveParcels(shop: Shop) {
  for (const parcel of consignments(shop).all()) moveOn(shop, parcel, advance)
}
