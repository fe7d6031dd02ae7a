import type { Consignment, ReturnedLine } from '@/data/delivery/consignments'
import { isReturnable } from '@/data/delivery/delivery-rules'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { paged } from '../core/query'
import { conflict } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { moveParcel, moveParcels } from '../engines/delivery/deliveries'
import { cancelParcel, cashFor, giveUp, recall } from '../engines/delivery/parcels'
import { seedParcels } from '../engines/demo/parcel-seed'
import { endReturn, receiveReturn } from '../engines/orders/fulfillment'
import { checkKept } from '../engines/orders/orders'
import { type ConsignmentRecord, consignments, isArchived, isBack, isUnderway } from '../records/delivery'
import { isWhollyBack } from '../records/order-worth'
import { fulfillmentOf, orders } from '../records/orders'

function show(shop: Shop, parcel: ConsignmentRecord): Consignment {
  const { courier_id, steps, events, is_archived, settled_at, ...shown } = parcel
  const order = orders(shop).get(parcel.order_id)
  // Only services keep to what they were told at first: the shop's own rider reads it from the order.
  const cod_amount = order && !parcel.provider && isUnderway(parcel) ? cashFor(order) : parcel.cod_amount
  return { ...shown, cod_amount, order_number: order?.order_number ?? null }
}

/** Parcels are read by those who send them, and those of certain orders by whoever works on orders. */
function needReader(call: Call, ofOrders = true) {
  if (!ofOrders || !call.can('sales.view')) call.need('delivery.view')
}

/** One shipment for a reader. */
function readParcel(call: Call) {
  needReader(call)
  return parcelOf(call)
}

const parcelOf = ({ shop, id }: Call) => consignments(shop).find(id)

/** Does something to a shipment, which the audit trail follows. */
function changing(call: Call, act: (parcel: ConsignmentRecord) => void) {
  const parcel = parcelOf(call)
  const before = show(call.shop, parcel)
  act(parcel)
  const answer = show(call.shop, parcel)
  trail(call, 'updated', { type: 'consignment', id: parcel.id, label: answer.order_number }, before, answer)
  return { data: answer }
}

const returned = s.body({
  line_breakdown: s.or(
    s.list(
      s.body<ReturnedLine>({
        order_item_id: s.id,
        restock_quantity: s.or(s.quantity, 0),
        damaged_quantity: s.or(s.quantity, 0),
      }),
    ),
    [],
  ),
})

export default define({
  after: ['couriers', 'orders'],
  seed: seedParcels,
  catchUp: moveParcels,
  routes: {
    'GET /v1/delivery/consignments': (call) => {
      const { shop, query } = call
      const ids = query.ids('order_ids')
      needReader(call, ids.length > 0)
      const statuses = query.list('status')
      const found = consignments(shop)
        .newest()
        .filter(
          (parcel) =>
            isArchived(shop, parcel) === query.flag('archived') &&
            (ids.length === 0 || ids.includes(parcel.order_id)) &&
            (statuses.length === 0 || statuses.includes(parcel.status)),
        )
        .map((parcel) => show(shop, parcel))
      const page = paged(found, query)
      // All shipments of certain orders come at once.
      return ids.length ? { data: found, meta: { ...page.meta, per_page: found.length, last_page: 1 } } : page
    },
    'GET /v1/delivery/consignments/{id}': (call) => ({ data: show(call.shop, readParcel(call)) }),
    'GET /v1/delivery/consignments/{id}/events': (call) => ({ data: readParcel(call).events }),

    'DELETE /v1/delivery/consignments/{id}': (call) =>
      void changing(call, (parcel) => moveParcel(call.shop, parcel, cancelParcel)),
    'POST /v1/delivery/consignments/{id}/give-up': (call) =>
      changing(call, (parcel) => moveParcel(call.shop, parcel, giveUp)),
    'POST /v1/delivery/consignments/{id}/archive': (call) =>
      changing(call, (parcel) => {
        const { shop, user } = call
        moveParcel(shop, parcel, recall)
        parcel.is_archived = true
        const order = orders(shop).get(parcel.order_id)
        if (!order || order.archived_at || fulfillmentOf(order) !== 'returned') return
        // Nobody receives its goods any more.
        endReturn(shop, order, user)
        if (isBack(parcel) && isWhollyBack(order)) parcel.return_confirmed_at ??= shop.stamp()
      }),
    'POST /v1/delivery/consignments/{id}/restore': (call) =>
      changing(call, (parcel) => {
        checkKept(orders(call.shop).find(parcel.order_id))
        parcel.is_archived = false
      }),
    'POST /v1/delivery/consignments/{id}/confirm-return': (call) =>
      changing(call, (parcel) => {
        const { shop, user } = call
        const order = orders(shop).find(parcel.order_id)
        checkKept(order)
        if (!isReturnable(parcel.status)) throw conflict('This parcel has not come back.')
        if (parcel.return_confirmed_at) throw conflict('This return has been received already.')
        if (order.status === 'cancelled') throw conflict('Its order was cancelled, and the stock corrected with it.')
        receiveReturn(shop, order, call.read(returned).line_breakdown, user)
        if (isWhollyBack(order)) parcel.return_confirmed_at = shop.stamp()
      }),
  },
})
