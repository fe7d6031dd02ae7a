import { createContext, use } from 'react'
import type { MediaRef } from '@/data/catalogue/media'
import { isScriptLink } from '@/data/storefront/script-links'
import type { ShopGroup } from '@/data/storefront/shop-catalogue'
import type { ThemeSettings } from '@/data/storefront/theme-settings'
import type { Shop } from '../core/world'
import type { Layouts } from '../records/storefront'
import type { WORDS } from './words'

/** Something for sale, as customers see it. */
export interface Goods {
  slug: string
  name: string
  price: string
  /** The price before a discount. */
  listed: string | null
  category_id: number | null
  brand_id: number | null
  pictures: MediaRef['url'][]
  /** HTML. */
  description: string | null
  choices: string[]
}

/** Somebody looks at a page of a shop: all that the page is drawn from. */
export interface Visit {
  shop: Shop
  /** The shop's own address; pages lie below it. */
  base: string
  /** Below the shop's address, beginning with "/". */
  path: string
  query: URLSearchParams
  theme: ThemeSettings
  layouts: Layouts
  goods: Goods[]
  categories: ShopGroup[]
  brands: ShopGroup[]
  /** The goods are made up: whatever is asked for by name is one of them. */
  isDemo: boolean
  words: (typeof WORDS)['en']
}

export const VisitContext = createContext<Visit | null>(null)

export function useVisit() {
  const visit = use(VisitContext)
  if (!visit) throw new Error('Only pages of a shop are visited')
  return visit
}

/** Where a link that a merchant typed leads: "/page/about" lies in this shop, and nothing typed means its products. */
export function addressOf({ base }: Visit, link: string | null) {
  const address = link?.trim() || '/products'
  if (isScriptLink(address)) return undefined
  if (address === '#products') return `${base}/products`
  return /^\/(?!\/)/.test(address) ? base + address : address
}
