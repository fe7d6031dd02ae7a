import type { AddressChange, StorefrontConfig } from '@/data/storefront/storefront-config'

export type UrlMode = StorefrontConfig['url_mode']

/** What the merchant has changed; everything else is as saved. */
export interface AddressEdits {
  mode?: UrlMode
  handle?: string
  domain?: string
}

const plain = (text: string) => text.trim().toLowerCase()

/** The address as edited. A field that the chosen way doesn't show counts for nothing, whatever was typed there. */
export function readEdits(config: StorefrontConfig, edits: AddressEdits) {
  const mode = edits.mode ?? config.url_mode
  const handle = plain(edits.handle ?? config.slug)
  const domain = plain(edits.domain ?? config.custom_domain ?? '')
  const isCustom = mode === 'custom'
  const handleChanged = !isCustom && handle !== config.slug
  const domainChanged = isCustom && domain !== (config.custom_domain ?? '')
  const change: AddressChange = {
    url_mode: mode,
    ...(handleChanged && { slug: handle }),
    ...(isCustom && { custom_domain: domain }),
  }
  return {
    mode,
    handle,
    domain,
    handleChanged,
    domainChanged,
    change,
    hasChanged: mode !== config.url_mode || handleChanged || domainChanged,
    address: addressFor(config, change),
  }
}

/** Where customers will find the shop. An empty handle leaves the address as it is. */
function addressFor({ slug, path_url, subdomain_url }: StorefrontConfig, change: AddressChange) {
  const handle = change.slug || slug
  if (change.url_mode === 'custom') return change.custom_domain ? `https://${change.custom_domain}` : '—'
  return change.url_mode === 'subdomain'
    ? subdomain_url.replace(/\/\/[^.]+/, () => `//${handle}`)
    : path_url.replace(/[^/]+\/?$/, () => handle)
}
