import { STOREFRONT_ADDRESSES } from '@/lib/config'
import type { Me } from '@/lib/me'
import { readUrl } from '@/lib/read-url'

const unquoted = (entry: string) => entry.trim().replace(/^["']|["']$/g, '')

/** The base of every link to a storefront, and the origins whose messages are trusted, from the configured addresses. */
export function readStorefront(addresses: string[]) {
  const entries = addresses.map(unquoted)
  const origins = entries.flatMap((entry) => readUrl(entry)?.origin ?? [])
  return {
    base: (entries[0] ?? '').replace(/\/+$/, ''),
    origins: [...new Set(origins)].filter((origin) => origin !== 'null'),
  }
}

const { base, origins } = readStorefront(STOREFRONT_ADDRESSES)

/** Where the dashboard posts its messages to a storefront that it shows in a frame. */
export const STOREFRONT_ORIGIN = origins[0] ?? ''

export const isStorefrontOrigin = (origin: string) => origins.includes(origin)

/** A page of a store's storefront; the path begins with "/". */
export const storefrontPreviewUrl = (slug: string, { path = '' }: { path?: string } = {}) => `${base}/${slug}${path}`

/** The home page of a store's storefront; null where there is none to open. */
export function storeBaseUrl(store: Pick<Me['store'], 'slug' | 'storefront_url'> | null | undefined) {
  if (store?.storefront_url) return store.storefront_url
  return store?.slug && base ? storefrontPreviewUrl(store.slug) : null
}
