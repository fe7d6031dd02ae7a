/*
 * Serves the routes that send orders to couriers. Orders are checked and handed over in bulk by
 * their ids, while the area routes work on one order and first pass through areaCall, which
 * refuses until both a courier and a location are known. Moving an order to another location
 * chooses its courier anew and lets the charge follow, all in one change. The match routes list
 * and remove the pairs of location and courier area kept for the shop.
 */
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { invalid, wrongField } from '../core/refusal'
import { bookDueCouriers } from '../engines/delivery/auto-dispatch'
import { chooseArea, courierAreas } from '../engines/delivery/courier-areas'
import { followPlace } from '../engines/delivery/delivery-charge'
import { destinationOf, dispatch, readiness } from '../engines/delivery/dispatch'
import { showOrder } from '../engines/orders/order-answers'
import { changeOrder, checkKept } from '../engines/orders/orders'
import { courierAt, courierMatches, couriers } from '../records/delivery'
import { getLocation } from '../records/locations'
import { orders } from '../records/orders'

/** The order of a call, with the service that is to take it and the place to which it goes. */
function areaCall({ shop, id }: Call) {
  const order = orders(shop).find(id)
  const { address, location } = destinationOf(shop, order)
  const provider = couriers(shop).get(readiness(shop, order).courier_id)?.provider
  // The courier id comes from readiness rather than straight from the order, and an id without a
  // courier record ends here too.
  if (!provider || !location) throw invalid('Set the delivery location and the courier of this order first.')
  return { order, provider, location, address }
}

export default define({
  catchUp: bookDueCouriers,
  routes: {
    'POST /v1/delivery/dispatch/preflight': ({ shop, body }) => ({
      data: [...new Set<number>(body.order_ids)].map((id) => readiness(shop, orders(shop).find(id))),
    }),
    'POST /v1/delivery/dispatch': ({ shop, body }) => ({
      data: dispatch(shop, body.order_ids, body.acknowledge_flagged === true),
    }),
    'GET /v1/delivery/dispatch/orders/{id}/courier-areas': (call) => {
      const { provider, location, address } = areaCall(call)
      return { data: courierAreas(provider, location, address) }
    },
    'POST /v1/delivery/dispatch/orders/{id}/courier-area': (call) => {
      const { order, provider, location, address } = areaCall(call)
      // One of another place was offered before the address was changed.
      const area = courierAreas(provider, location, address).find((one) => one.id === call.body.courier_location_id)
      if (!area) throw invalid('This courier does not know that area.')
      chooseArea(call.shop, order.id, provider, location, area.id)
      return { data: showOrder(call.shop, order) }
    },
    'POST /v1/delivery/dispatch/orders/{id}/location': (call) => {
      const { shop, id, body } = call
      const location = getLocation(body.location_id)
      if (!location) throw wrongField('location_id', 'There is no such place.')
      const order = orders(shop).find(id)
      checkKept(order)
      // A shallow copy of the old values, because courierAt, followPlace and the trail all need
      // the order as it was; nested objects are still shared with it.
      const before = { ...order }
      changeOrder(shop, order, (next) => {
        next.location_id = location.id
        next.shipping_address_needs_review = false
        // The courier is chosen from the old order and the new place. followPlace comes last, when
        // next already holds both.
        next.courier_id = courierAt(shop, before, location.id)
        followPlace(shop, before, next)
      })
      trail(call, 'updated', { type: 'order', id, label: order.order_number }, before, order)
      return { data: showOrder(shop, order) }
    },

    'GET /v1/delivery/courier-location-matches': ({ shop }) => ({
      data: courierMatches(shop)
        .newest()
        .flatMap(({ id, provider, location_id, courier_location_id, confirmed_count }) => {
          const location = getLocation(location_id)
          const area = getLocation(courier_location_id)
          // A match is left out of the list when either of its two places can no longer be found;
          // flatMap drops the empty array.
          if (!location || !area) return []
          return {
            id,
            provider,
            confirmed_count,
            location: { name: location.name, path: location.path },
            courier_location: { name: area.name },
          }
        }),
    }),
    'DELETE /v1/delivery/courier-location-matches/{id}': ({ shop, id }) => void courierMatches(shop).remove(id),
  },
})
