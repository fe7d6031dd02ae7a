/*
 * Connects a shop to its tracking providers, with one stored record for each. `IDS` decides which
 * providers exist, which ids each needs and how these are checked. PUT and DELETE both end in
 * `change`, which writes the trail and then the record. Reading goes through `show`, which gives a
 * hint of the token in place of the token itself.
 */
import type { TrackingConnection, TrackingProvider } from '@/data/settings/tracking'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { isInstalled, needAddon } from '../engines/billing/addons'

interface TrackingRecord {
  /**
   * What the shop chose. `show` reports it as off while the add-on isn't installed.
   */
  enabled: boolean
  config: TrackingConnection['config']
  access_token: string
}

/** The form of each id, with what to say of a wrong one. */
const IDS: Record<TrackingProvider, Record<string, [form: RegExp, wrong: string]>> = {
  meta: { pixel_id: [/^\d+$/, 'A pixel ID has digits only.'] },
  ga4: { measurement_id: [/^G-\w+$/i, 'A measurement ID begins with "G-".'] },
  gtm: { container_id: [/^GTM-\w+$/i, 'A container ID begins with "GTM-".'] },
  google_ads: {
    conversion_id: [/^AW-\w+$/i, 'A conversion ID begins with "AW-".'],
    conversion_label: [/^\S+$/, 'Copy the label from the tag setup.'],
  },
}

/**
 * The position in this list gives a connection its id in the trail, so a provider put in the
 * middle of `IDS` would shift the ids after it.
 */
const PROVIDERS = Object.keys(IDS) as TrackingProvider[]

/**
 * A function and not a constant, since `change` writes into the record: a shared object would
 * switch on all providers at once.
 */
const blank = (): TrackingRecord => ({ enabled: false, config: {}, access_token: '' })

const connection = (shop: Shop, provider: TrackingProvider) => shop.value(`tracking-${provider}`, blank)

/**
 * `configured` needs every id of the provider, so google_ads with a conversion ID but no label is
 * not configured. The token plays no part in it.
 */
function show(shop: Shop, provider: TrackingProvider): TrackingConnection {
  const { enabled, config, access_token: token } = connection(shop, provider)
  return {
    provider,
    enabled: enabled && isInstalled(shop, provider),
    configured: Object.keys(IDS[provider]).every((id) => config[id]),
    config,
    has_access_token: token !== '',
    access_token_hint: token.slice(-4) || null,
    last_event_at: null,
  }
}

function providerOf({ params }: Call) {
  const provider = PROVIDERS.find((one) => one === params.provider)
  if (!provider) throw notFound('This connection')
  return provider
}

function checkIds(provider: TrackingProvider, config: TrackingConnection['config']) {
  // A missing id is wrong too, as each form wants at least one character. The ids of a provider
  // must therefore be sent together.
  const wrong = Object.entries(IDS[provider]).filter(([id, [form]]) => !form.test(String(config[id] ?? '')))
  if (wrong.length === 0) return
  throw invalid('These details are not right.', Object.fromEntries(wrong.map(([id, [, text]]) => [id, text])))
}

function change(call: Call, provider: TrackingProvider, changes: Partial<TrackingRecord>) {
  const record = connection(call.shop, provider)
  const subject = { type: 'tracking_connection', id: PROVIDERS.indexOf(provider) + 1, label: provider }
  // The trail gets a copy before the merge; afterwards the old values would be gone.
  trail(call, 'updated', subject, { ...record }, changes)
  Object.assign(record, changes)
  return { ok: true }
}

export default define({
  routes: {
    'GET /v1/marketing/tracking': ({ shop }) => ({ data: PROVIDERS.map((provider) => show(shop, provider)) }),
    'PUT /v1/marketing/tracking/{provider}': (call) => {
      const provider = providerOf(call)
      const { config, access_token, is_enabled } = call.body
      if (config) checkIds(provider, config)
      // Only switching on needs the add-on. This and the check of the ids come before `change`, so
      // a refused call alters nothing.
      if (is_enabled) needAddon(call.shop, provider)
      // Only fields that were sent become changes. The test against undefined lets `false`
      // through, so that a connection can be switched off.
      return change(call, provider, {
        ...(config && { config }),
        ...(access_token !== undefined && { access_token }),
        ...(is_enabled !== undefined && { enabled: is_enabled }),
      })
    },
    'DELETE /v1/marketing/tracking/{provider}': (call) =>
      change(call, providerOf(call), { config: {}, access_token: '' }),
  },
})
