import type { TrackingConnection, TrackingProvider } from '@/data/tracking'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'

interface Stored {
  enabled: boolean
  config: TrackingConnection['config']
  access_token: string | null
  last_event_at: string | null
}

interface Id {
  form: RegExp
  /** What stands under its field when it has another form. */
  hint: string
  isOptional?: boolean
}

/** The ids that each service goes by. They are written into scripts of the storefront, so they hold nothing else. */
const IDS: Record<TrackingProvider, Record<string, Id>> = {
  meta: {
    pixel_id: { form: /^\d+$/, hint: 'A pixel ID holds only digits.' },
    test_event_code: { form: /^\w+$/, hint: 'A test event code holds only letters and digits.', isOptional: true },
  },
  ga4: { measurement_id: { form: /^G-[A-Z0-9]+$/, hint: 'A measurement ID begins with “G-”.' } },
  gtm: { container_id: { form: /^GTM-[A-Z0-9]+$/, hint: 'A container ID begins with “GTM-”.' } },
  google_ads: {
    conversion_id: { form: /^AW-\d+$/, hint: 'A conversion ID begins with “AW-”.' },
    conversion_label: { form: /^[\w-]+$/, hint: 'A conversion label holds only letters, digits, “-” and “_”.' },
  },
}

const PROVIDERS = Object.keys(IDS) as TrackingProvider[]

const blank = (): Stored => ({ enabled: false, config: {}, access_token: null, last_event_at: null })

const connections = (shop: Shop) =>
  shop.value('tracking', () => new Map(PROVIDERS.map((provider) => [provider, blank()])))

function connectionOf({ shop, params }: Call) {
  const provider = params.provider as TrackingProvider
  const connection = connections(shop).get(provider)
  if (!connection) throw notFound('This service')
  return { provider, connection }
}

const show = (provider: TrackingProvider, { access_token, ...stored }: Stored): TrackingConnection => ({
  provider,
  ...stored,
  configured: Object.entries(IDS[provider]).every(([name, { isOptional }]) => isOptional || stored.config[name]),
  has_access_token: access_token !== null,
  access_token_hint: access_token?.slice(-4) ?? null,
})

/** The ids as they were sent, an optional one left out where it is empty. */
function readConfig(provider: TrackingProvider, sent: Record<string, unknown>) {
  const config: Stored['config'] = {}
  const errors: Record<string, string> = {}
  for (const [name, { form, hint, isOptional }] of Object.entries(IDS[provider])) {
    const id = String(sent[name] ?? '').trim()
    if (form.test(id)) config[name] = id
    else if (id || !isOptional) errors[name] = hint
  }
  const [first] = Object.values(errors)
  if (first) throw invalid(first, errors)
  if (provider === 'gtm') config.ga4_via_gtm = sent.ga4_via_gtm === true
  return config
}

export default define({
  routes: {
    'GET /v1/marketing/tracking': ({ shop }) => ({
      data: [...connections(shop)].map(([provider, connection]) => show(provider, connection)),
    }),
    'PUT /v1/marketing/tracking/{provider}': (call) => {
      const { provider, connection } = connectionOf(call)
      const { config, access_token: token, is_enabled } = call.body
      const before = { ...connection.config, enabled: connection.enabled }
      if (config) connection.config = readConfig(provider, config)
      if (token !== undefined && provider === 'meta') connection.access_token = token?.trim() || null
      if (is_enabled !== undefined) connection.enabled = is_enabled === true
      const after = { ...connection.config, enabled: connection.enabled }
      trail(call, 'updated', { type: 'tracking', id: call.shop.id, label: provider }, before, after)
      return { data: show(provider, connection) }
    },
    'DELETE /v1/marketing/tracking/{provider}': (call) => {
      const { provider, connection } = connectionOf(call)
      trail(call, 'deleted', { type: 'tracking', id: call.shop.id, label: provider })
      Object.assign(connection, blank())
      return { data: null }
    },
  },
  seed: (shop) => {
    const add = (provider: TrackingProvider, values: Partial<Stored>) =>
      connections(shop).set(provider, { ...blank(), ...values })
    add('meta', {
      enabled: true,
      config: { pixel_id: '481205773916024' },
      access_token: 'demo-token-without-use-7Q2x',
      last_event_at: new Date(shop.now().getTime() - 12 * 60_000).toISOString(),
    })
    add('ga4', { config: { measurement_id: 'G-MRQ20240' } })
    add('gtm', { enabled: true })
  },
})
