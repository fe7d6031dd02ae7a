import type { ShippingZone } from '@/data/delivery/zones'
import { trail } from '../core/activity'
import { define } from '../core/module'
import { checkAmount, money } from '../core/money'
import { wrongField } from '../core/refusal'
import type { Shop } from '../core/world'
import { couriers, deliveryMethods, type MethodRecord, type ZoneRecord, zoneOf, zones } from '../records/delivery'
import { getLocation, locations } from '../records/locations'

const showMethod = ({ shipping_zone_id, ...method }: MethodRecord) => method

const showZone = (shop: Shop, zone: ZoneRecord): ShippingZone => ({
  ...zone,
  locations: zone.location_ids.flatMap((id) => getLocation(id) ?? []).map(({ id, path, type }) => ({ id, path, type })),
  courier_name: couriers(shop).get(zone.courier_id)?.name ?? null,
  methods: deliveryMethods(shop)
    .where((method) => method.shipping_zone_id === zone.id)
    .map(showMethod),
})

const subject = ({ id, name }: ZoneRecord) => ({ type: 'shipping_zone', id, label: name })
const methodSubject = ({ id, name }: MethodRecord) => ({ type: 'delivery_method', id, label: name })

/** What a form sends, unless it lacks a name or asks for a charge that nobody can pay. */
function checked<Body extends { name?: string; cost?: unknown }>(body: Body) {
  if (body.name !== undefined && !body.name.trim()) throw wrongField('name', 'Type a name.')
  if (body.cost !== undefined) checkAmount('cost', body.cost)
  return body
}

const districts = locations.filter((one) => one.type === 'district')

export default define({
  begin(shop) {
    const add = (name: string, covered: typeof districts, cost: string) => {
      const location_ids = covered.map((one) => one.id)
      const zone = zones(shop).add({ name, area: null, location_ids, courier_id: null, is_active: true })
      deliveryMethods(shop).add({ shipping_zone_id: zone.id, name: 'Home delivery', cost, is_active: true })
    }
    const isDhaka = (place: { name: string }) => place.name === 'Dhaka'
    add('Inside Dhaka', districts.filter(isDhaka), '60.00')
    add(
      'Outside Dhaka',
      districts.filter((one) => !isDhaka(one)),
      '120.00',
    )
  },
  routes: {
    'GET /v1/delivery/zones': ({ shop }) => ({
      data: zones(shop)
        .all()
        .map((zone) => showZone(shop, zone)),
    }),
    'GET /v1/delivery/resolve': ({ shop, query }) => {
      const zone = zoneOf(shop, query.number('location_id') ?? null)
      return { data: zone ? showZone(shop, zone) : null }
    },
    'POST /v1/delivery/zones': (call) => {
      const { shop, body } = call
      const zone = zones(shop).add({
        area: null,
        location_ids: [],
        courier_id: null,
        is_active: true,
        ...checked({ name: '', ...body }),
      })
      trail(call, 'created', subject(zone), {}, body)
      return { data: showZone(shop, zone) }
    },
    'PUT /v1/delivery/zones/{id}': (call) => {
      const { shop, id, body } = call
      const before = { ...zones(shop).find(id) }
      const zone = zones(shop).change(id, checked(body))
      trail(call, 'updated', subject(zone), before, body)
      return { data: showZone(shop, zone) }
    },
    'DELETE /v1/delivery/zones/{id}': (call) => {
      const { shop, id } = call
      const zone = zones(shop).find(id)
      zones(shop).remove(id)
      for (const method of deliveryMethods(shop).where((one) => one.shipping_zone_id === id)) {
        deliveryMethods(shop).remove(method.id)
      }
      trail(call, 'deleted', subject(zone))
    },

    'POST /v1/delivery/methods': (call) => {
      const { shop, body } = call
      zones(shop).find(body.shipping_zone_id)
      const method = deliveryMethods(shop).add({
        is_active: true,
        ...checked({ name: '', cost: null, ...body }),
        cost: money(body.cost),
      })
      trail(call, 'created', methodSubject(method), {}, body)
      return { data: showMethod(method) }
    },
    'PUT /v1/delivery/methods/{id}': (call) => {
      const { shop, id, body } = call
      const before = { ...deliveryMethods(shop).find(id) }
      const cost = body.cost === undefined ? undefined : money(body.cost)
      const method = deliveryMethods(shop).change(id, { ...checked(body), cost })
      trail(call, 'updated', methodSubject(method), before, method)
      return { data: showMethod(method) }
    },
    'DELETE /v1/delivery/methods/{id}': (call) => {
      const method = deliveryMethods(call.shop).find(call.id)
      deliveryMethods(call.shop).remove(method.id)
      trail(call, 'deleted', methodSubject(method))
    },
  },
})
