/*
 * Keeps the couriers of a shop: it lists, adds, changes and deletes them, connects one to a
 * delivery service, and shows or renews its secrets. A courier added by a form has no provider and
 * no credentials; connecting it fills in both, along with the webhook secret by which the webhook
 * route later recognises the service's calls. Answers about a courier pass through show, which
 * drops the credentials. The reveal and reset routes do hand out secrets, and they refuse to in a
 * demo shop.
 */
import type { Courier } from '@/data/delivery/couriers'
import { COURIER_PROVIDER_FIELDS, type CourierProvider } from '@/data/delivery/delivery-couriers'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { conflict, forbidden, invalid, wrongField } from '../core/refusal'
import { phoneDigits } from '../records/customers'
import { type CourierRecord, consignments, couriers, isUnderway, zones } from '../records/delivery'

/**
 * Only the credentials are taken out, so a field added to the record later reaches the client
 * unless it is removed here too.
 */
const show = ({ credentials: _, ...courier }: CourierRecord): Courier => courier

const subject = ({ id, name }: CourierRecord) => ({ type: 'courier', id, label: name })

/**
 * A UUID has 36 characters, four of them hyphens, so a secret is 32 hexadecimal digits.
 */
const newSecret = () => crypto.randomUUID().replaceAll('-', '')

function read({ body }: Call) {
  // An absent name passes, since a change may carry other fields alone; a name of nothing but
  // blanks is refused.
  if (body.name !== undefined && !body.name.trim()) throw wrongField('name', 'Name the courier.')
  const { name, type, is_active, phone } = body
  // An absent phone stays undefined, which tells a change that does not mention it from one that
  // empties it.
  return { name, type, is_active, phone: phone === undefined ? undefined : phoneDigits(phone) }
}

/** Stands in for the live call by which a service checks its credentials: the value "wrong" is refused. */
function checkCredentials(provider: CourierProvider, credentials: Record<string, string>) {
  const fields = COURIER_PROVIDER_FIELDS[provider]
  if (!fields) throw invalid('This courier service cannot be connected.')
  // An optional field may be missing, but it is refused like the others when it holds "wrong". An
  // empty string in a required field counts as missing.
  const isAccepted = fields.every(({ key, optional }) => (optional || credentials[key]) && credentials[key] !== 'wrong')
  if (!isAccepted) throw invalid('Invalid credentials')
}

/** Secrets stay hidden in a demo shop, which anybody may enter. */
function keepFromVisitors({ shop }: Call) {
  if (shop.isDemo) throw forbidden('Courier credentials are hidden in the demo store.')
}

export default define({
  seed(shop) {
    const add = (name: string, courier: Partial<CourierRecord> = {}) =>
      couriers(shop).add({
        name,
        type: 'internal',
        provider: null,
        phone: null,
        is_active: true,
        is_connected: false,
        credentials: {},
        ...courier,
      })
    const steadfast = add('Steadfast', {
      type: 'steadfast',
      provider: 'steadfast',
      is_connected: true,
      credentials: { api_key: 'demo-key', secret_key: 'demo-secret', webhook_secret: 'demo-webhook' },
    })
    add('Pathao', { type: 'pathao' })
    add('Jamal (own rider)', { phone: '8801711223300' })
    add('RedX', { type: 'redx', provider: 'redx', is_active: false })
    // Changes the zone records in place, and reaches just the zones that exist when this seed
    // runs.
    for (const zone of zones(shop).all()) zone.courier_id = steadfast.id
  },
  routes: {
    'GET /v1/delivery/couriers': ({ shop, can, need }) => {
      // Either of the two view permissions is enough; a caller with neither needs the couriers'
      // own one.
      if (!can('sales.view') && !can('delivery.view')) need('delivery.couriers.view')
      return { data: couriers(shop).all().map(show) }
    },
    'POST /v1/delivery/couriers': (call) => {
      // The fields after the spread win over those from read. An is_active of false is kept,
      // because ?? replaces only null and undefined.
      const courier = couriers(call.shop).add({
        ...read(call),
        phone: phoneDigits(call.body.phone),
        is_active: call.body.is_active ?? true,
        provider: null,
        is_connected: false,
        credentials: {},
      })
      trail(call, 'created', subject(courier), {}, call.body)
      return { data: show(courier) }
    },
    'PUT /v1/delivery/couriers/{id}': (call) => {
      // The copy holds the old values for the trail, even if change edits the stored record in
      // place.
      const before = { ...couriers(call.shop).find(call.id) }
      const courier = couriers(call.shop).change(call.id, read(call))
      trail(call, 'updated', subject(courier), before, read(call))
      return { data: show(courier) }
    },
    'DELETE /v1/delivery/couriers/{id}': (call) => {
      const { shop, id } = call
      const courier = couriers(shop).find(id)
      // Looked up before anything is touched, so a refusal leaves courier and zones as they were.
      // Parcels no longer underway do not block the deletion.
      if (consignments(shop).first((parcel) => parcel.courier_id === id && isUnderway(parcel))) {
        throw conflict(`${courier.name} still has parcels on the way.`)
      }
      couriers(shop).remove(id)
      // Without this the zones would go on pointing at a courier that is gone.
      for (const zone of zones(shop).where((one) => one.courier_id === id)) zone.courier_id = null
      trail(call, 'deleted', subject(courier))
    },
    'POST /v1/delivery/couriers/{id}/connect': (call) => {
      const { shop, id, body } = call
      const courier = couriers(shop).find(id)
      checkCredentials(body.provider, body.credentials)
      // Connecting again keeps the secret the courier has, so webhook calls that carry it are
      // still recognised. A webhook_secret among the sent credentials takes its place, as they are
      // spread after it.
      const webhook_secret = courier.credentials.webhook_secret ?? newSecret()
      // The credentials are replaced as a whole, so keys of an earlier service do not linger.
      Object.assign(courier, {
        type: body.provider,
        provider: body.provider,
        is_connected: true,
        credentials: { webhook_secret, ...body.credentials },
      })
      trail(call, 'updated', subject(courier), {}, { is_connected: true })
      return { data: show(courier) }
    },
    'POST /v1/delivery/couriers/{id}/reveal-credentials': (call) => {
      const courier = couriers(call.shop).find(call.id)
      keepFromVisitors(call)
      trail(call, 'updated', subject(courier), {}, { viewed_by: call.user.name })
      return { data: { credentials: courier.credentials } }
    },
    'POST /v1/delivery/couriers/{id}/reset-webhook-secret': (call) => {
      const courier = couriers(call.shop).find(call.id)
      keepFromVisitors(call)
      // From here on the webhook route knows this courier by the new secret alone; a call with the
      // old one no longer matches it.
      courier.credentials.webhook_secret = newSecret()
      return { data: { webhook_secret: courier.credentials.webhook_secret } }
    },
  },
})
