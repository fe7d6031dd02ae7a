/*
 * Keeps the ways in which a shop can be paid: two built in, others added by hand or through a
 * gateway. `read` turns a request into a partial record, which is added or laid over the stored
 * one; then `offeredIn` settles where the method is offered and `checkCredentials` judges the
 * result. Credentials are stored beside the config, not in it, and `show` drops them from its
 * answers. Handing them out takes a route and a right of its own.
 */
import { CONTEXTS_OF, isOffered, offeredIn } from '@/data/payments/payment-contexts'
import { GATEWAY_CREDENTIAL_FIELDS } from '@/data/payments/payment-gateways'
import type { PaymentContext, PaymentMethod, PaymentMethodInput } from '@/data/payments/payment-methods'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { forbidden, invalid, wrongField } from '../core/refusal'
import type { Shop } from '../core/world'
import { holdsMedia, mediaFiles } from '../records/media'
import { type PaymentMethodRecord, paymentMethods } from '../records/payment-methods'

/**
 * Puts the method last: after places 0 and 1 it gets 2, and the -1 makes the first one 0. `more`
 * may replace the defaults, but what `offeredIn` returns is spread last and wins over both.
 */
function add(shop: Shop, type: PaymentMethod['type'], label: string, more: Partial<PaymentMethodRecord> = {}) {
  const places = paymentMethods(shop)
    .all()
    .map((method) => method.sort_order)
  return paymentMethods(shop).add({
    type,
    label,
    logo_url: null,
    logo_media_id: null,
    is_active: true,
    sort_order: Math.max(-1, ...places) + 1,
    config: {},
    credentials: {},
    ...more,
    ...offeredIn(type, more),
  })
}

const show = ({ credentials: _, logo_media_id: __, ...method }: PaymentMethodRecord): PaymentMethod => method

/** What a request says about a method; a blank credential keeps the stored one. */
function read({ shop, body }: Call, stored?: PaymentMethodRecord): Partial<PaymentMethodRecord> {
  // The type is dropped, so a change cannot turn one kind of method into another. Creating passes
  // it to `add` separately.
  const { type: _, logo_media_id, config, ...given } = body as PaymentMethodInput
  // Requests nest the credentials inside the config, while the record holds the two apart. A
  // config that is sent replaces the stored one whole; credentials are merged key by key.
  const { credentials = {}, ...rest } = config ?? {}
  // With `app_key` a and `app_secret` b stored, sending c and a blank gives c and b. If all are
  // blank, no credentials are returned and the stored ones stay.
  const typed = Object.entries(credentials).filter(([, value]) => value !== '')
  return {
    ...given,
    ...(logo_media_id && { logo_media_id, logo_url: mediaFiles(shop).find(logo_media_id).url }),
    ...(config && { config: rest }),
    ...(typed.length > 0 && { credentials: { ...stored?.credentials, ...Object.fromEntries(typed) } }),
  }
}

function checkLabel(label: unknown) {
  if (typeof label !== 'string' || !label.trim()) {
    throw wrongField('label', 'Name the payment method.')
  }
}

/** Money comes in by a gateway that knows the shop. The messages stand under the fields that are still empty. */
function checkCredentials({ type, label, is_active, config, credentials }: Omit<PaymentMethodRecord, 'id'>) {
  // A gateway that is turned off may be incomplete, so it can be saved first and filled in before
  // it is turned on.
  if (type !== 'gateway' || !is_active) return
  const fields = config.gateway_slug && GATEWAY_CREDENTIAL_FIELDS[config.gateway_slug]
  // Covers both a missing slug and one without an entry in the field table.
  if (!fields) throw invalid('There is no such gateway.')
  // A value of nothing but spaces counts as missing.
  const missing = fields.filter(({ key }) => !credentials[key]?.trim())
  if (missing.length === 0) return
  // Keys such as `credentials.app_key` tie each message to its input field.
  const errors = missing.map((field) => [`credentials.${field.key}`, `${field.label} is required`])
  throw invalid(`${label} needs its credentials before it can take payments.`, Object.fromEntries(errors))
}

const subject = ({ id, label }: PaymentMethodRecord) => ({ type: 'payment_method', id, label })

export default define({
  routes: {
    'GET /v1/accounting/payment-methods': ({ shop, query }) => {
      // What the store spends goes out by the methods that its income comes in by.
      const context = query.text('context') as PaymentContext | undefined
      // The `all` flag passes every method, whatever the context.
      const methods = paymentMethods(shop)
        .where((method) => query.flag('all') || isOffered(method, context))
        .sort((a, b) => a.sort_order - b.sort_order)
      return { data: methods.map(show) }
    },
    'POST /v1/accounting/payment-methods': (call) => {
      const { type, label } = call.body as PaymentMethodInput
      if (!(type in CONTEXTS_OF)) throw invalid('There is no such type of payment method.')
      checkLabel(label)
      const method = add(call.shop, type, label, read(call))
      checkCredentials(method)
      trail(call, 'created', subject(method), {}, show(method))
      return { data: show(method) }
    },
    'PATCH /v1/accounting/payment-methods/{id}': (call) => {
      const method = paymentMethods(call.shop).find(call.id)
      // A copy is needed, because the record is changed in place below and would otherwise show
      // the new values as the old ones.
      const before = { ...method }
      const changes = read(call, method)
      // A change may leave the label out, but one that is sent must not be blank.
      if (changes.label !== undefined) checkLabel(changes.label)
      Object.assign(method, changes)
      // Runs on the merged record, so that stored values count where the request is silent.
      Object.assign(method, offeredIn(method.type, method))
      checkCredentials(method)
      trail(call, 'updated', subject(method), before, show(method))
      return { data: show(method) }
    },
    'DELETE /v1/accounting/payment-methods/{id}': (call) => {
      const method = paymentMethods(call.shop).find(call.id)
      if (method.type === 'cash' || method.type === 'cod') {
        throw invalid(`${method.label} is built in. You can turn it off, but not remove it.`)
      }
      // Removing only turns the method off; the record stays and can be turned on again by a
      // change. The trail comes first, while the record still holds its old state.
      trail(call, 'updated', subject(method), method, { is_active: false })
      method.is_active = false
    },
    'POST /v1/accounting/payment-methods/{id}/reveal-credentials': (call) => {
      call.need('accounting.payment_methods.update')
      const { credentials, ...method } = paymentMethods(call.shop).find(call.id)
      // Refused before the trail is written, so the entry below stands only for credentials that
      // were handed out.
      if (call.shop.isDemo) throw forbidden('A demo store does not show its credentials.')
      // Records who saw the credentials, not their values.
      trail(call, 'updated', subject({ ...method, credentials }), {}, { revealed_to: call.user.name })
      return { data: { credentials } }
    },
  },
  begin: (shop) => {
    // Cash has to exist from the start, as marking a payment link as paid looks for a method of
    // this type and fails without one.
    add(shop, 'cash', 'Cash')
    add(shop, 'cod', 'Cash on delivery')
    // Hands over a function instead of a list, so that methods and logos added later are found
    // when it is called.
    holdsMedia(shop, () =>
      paymentMethods(shop)
        .all()
        .map(({ label, logo_media_id }) => ({ name: label, media_ids: [logo_media_id] })),
    )
  },
  seed: (shop) => {
    add(shop, 'manual', 'City Bank', {
      config: {
        sub_type: 'bank',
        account_name: 'Nishat Fashion House',
        account_number: '1502447700183',
        branch_name: 'Dhanmondi',
        routing_number: '225261189',
        instructions: null,
      },
    })
    add(shop, 'manual', 'bKash Personal', {
      config: {
        sub_type: 'mfs',
        account_name: 'Nusrat Jahan Mitu',
        account_number: '8801700000001',
        branch_name: null,
        routing_number: null,
        instructions: 'Use “Send Money”, then give us the transaction number.',
      },
    })
    add(shop, 'gateway', 'bKash', {
      config: { gateway_slug: 'bkash', sandbox: true },
      credentials: { app_key: 'demo-key', app_secret: 'demo-secret', username: 'demo', password: 'demo' },
    })
    // `is_active` in the third argument replaces the default of true, so this gateway starts
    // turned off.
    add(shop, 'gateway', 'Nagad', {
      config: { gateway_slug: 'nagad', sandbox: true },
      credentials: { merchant_id: 'demo', public_key: 'demo-public', private_key: 'demo-private' },
      is_active: false,
    })
  },
})
