import type { ConsignmentStatus } from '@/data/delivery/consignments'
import { COURIER_PROVIDERS, type CourierProvider } from '@/data/delivery/delivery-couriers'
import type { PublicCall } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { notFound, Refusal } from '../core/refusal'
import * as s from '../core/shape'
import { moveOn } from '../engines/delivery/deliveries'
import { COURIER_WORDS, hear } from '../engines/delivery/parcels'
import { consignments, couriers } from '../records/delivery'

/** Where each service puts the secret that proves who calls. */
const SECRETS: Record<CourierProvider, (call: PublicCall) => string | null | undefined> = {
  pathao: ({ request }) => request.headers.get('X-PATHAO-SIGNATURE'),
  steadfast: ({ token }) => token,
  redx: ({ query }) => query.text('token'),
  carrybee: ({ request }) => request.headers.get('X-Carrybee-Webhook-Signature'),
}

/** The shop's own connection to a service, by its secret: the address is the same for all shops. */
function callerOf(call: PublicCall) {
  const provider = COURIER_PROVIDERS.find(({ value }) => value === call.params.provider)?.value
  const secret = provider && SECRETS[provider](call)
  for (const shop of secret ? call.world.shops.values() : []) {
    const courier = couriers(shop).first(
      (one) => one.provider === provider && one.credentials.webhook_secret === secret,
    )
    if (courier) return { shop, courier }
  }
  throw new Refusal(401, 'The webhook secret is wrong.')
}

interface CourierReport {
  consignment_id: string
  status: ConsignmentStatus
  updated_at?: string
  collected_amount?: string
}

/** What a courier tells of a parcel. Each service has a form of its own; here all of them speak in one. */
const report = s.body<CourierReport>({
  consignment_id: s.text,
  status: s.oneOf(Object.keys(COURIER_WORDS) as ConsignmentStatus[]),
  updated_at: s.maybe(s.text),
  collected_amount: s.maybe(s.amountText),
})

export default define({
  open: {
    'POST /v1/webhooks/courier/{provider}': (call) => {
      const { shop, courier } = callerOf(call)
      const { consignment_id, status, updated_at, collected_amount } = call.read(report)
      const parcel = consignments(shop).first(
        (one) => one.courier_id === courier.id && one.consignment_id === consignment_id,
      )
      if (!parcel) throw notFound('This shipment')
      const at = new Date(Date.parse(updated_at ?? '') || shop.now()).toISOString()
      const collected = collected_amount && money(collected_amount)
      moveOn(shop, parcel, () => hear(shop, parcel, { status, at, collected }))
      return { ok: true }
    },
  },
})
