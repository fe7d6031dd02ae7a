import { STOREFRONT_ORIGIN, storefrontPreviewUrl } from '@/data/storefront/storefront-address'
import { readUrl } from '@/lib/read-url'
import type { Shop, World } from '../../core/world'
import { settings } from '../../records/settings'

interface AddressRecord {
  url_mode: 'path' | 'subdomain' | 'custom'
  custom_domain: string | null
}

export const addressRecord = (shop: Shop) =>
  shop.value('storefront-address', (): AddressRecord => ({ url_mode: 'path', custom_domain: null }))

const base = STOREFRONT_ORIGIN ? storefrontPreviewUrl('') : 'https://shops.marquelo.example/'

/** Every address under which a shop can be reached, and the one that it goes by. */
export function addressesOf(shop: Shop) {
  const { slug } = settings(shop)
  const { url_mode, custom_domain } = addressRecord(shop)
  const path_url = base + slug
  const { protocol, host } = new URL(path_url)
  const subdomain_url = `${protocol}//${slug}.${host}`
  return {
    url_mode,
    slug,
    custom_domain,
    path_url,
    subdomain_url,
    // A domain of the shop's own serves it once its record leads here, and none leads to a local platform.
    public_url: url_mode === 'subdomain' ? subdomain_url : path_url,
    dns_target: '203.0.113.10',
  }
}

/** The address that customers are given. */
export const storefrontOf = (shop: Shop) => addressesOf(shop).public_url

/** Why a shop cannot have this domain; undefined when it can. */
export function domainProblem(world: World, domain: string, shop: Shop) {
  if (!domain) return 'Type your domain.'
  if (domain.length > 253 || !/^([a-z\d]([a-z\d-]{0,61}[a-z\d])?\.)+[a-z][a-z\d-]*[a-z\d]$/.test(domain)) {
    return 'Type a domain such as shop.example.com, without https:// or a path.'
  }
  const isTaken = [...world.shops.values()].some((one) => one !== shop && addressRecord(one).custom_domain === domain)
  if (isTaken) return 'Another store already uses this domain.'
}

/** The shop whose own host this is. Browsers write a Bengali one as "xn--…", and `URL` does the same with the shop's. */
export const shopByHost = (world: World, host: string) =>
  [...world.shops.values()].find((shop) => readUrl(addressesOf(shop).subdomain_url)?.hostname === host)

/** The shop whose handle stands in a public address. */
export const shopBySlug = (world: World, slug: string) =>
  [...world.shops.values()].find((shop) => settings(shop).slug === slug.toLowerCase())
