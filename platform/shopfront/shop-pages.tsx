import type { ReactNode } from 'react'
import type { ShopGroup } from '@/data/storefront/shop-catalogue'
import { matches } from '../core/query'
import { pages } from '../records/storefront'
import { findCampaign } from '../resources/order-links'
import { CampaignPage } from './campaign-page'
import { CheckoutPage } from './checkout-page'
import { FormattedText } from './formatted-text'
import { GoodsShelf } from './goods-shelf'
import { HomeSections } from './home-sections'
import { ProductPage } from './product-page'
import type { Visit } from './visit'

export interface ShopPage {
  /** The home page has none. */
  title?: string
  content: ReactNode
}

const plain = (title: string, children?: ReactNode): ShopPage => ({
  title,
  content: (
    <section className="section">
      <h1>{title}</h1>
      {children}
    </section>
  ),
})

/** The id of the group that the address asks for. Made-up goods have groups of their own, so all of them are shown. */
function askedGroup({ query, isDemo }: Visit, name: string, groups: ShopGroup[]) {
  const asked = query.get(name) ?? ''
  return isDemo && !groups.some(({ id }) => String(id) === asked) ? '' : asked
}

function productList(visit: Visit) {
  const { query, goods, categories, brands, words } = visit
  const [category, brand] = [askedGroup(visit, 'category', categories), askedGroup(visit, 'brand', brands)]
  const search = query.get('q') ?? ''
  const found = goods
    .filter((one) => !category || String(one.category_id) === category)
    .filter((one) => !brand || String(one.brand_id) === brand)
    .filter((one) => matches(search, one.name))
  const group = category
    ? categories.find(({ id }) => String(id) === category)
    : brands.find(({ id }) => String(id) === brand)
  return plain(search || group?.name || words.all, <GoodsShelf goods={found} />)
}

function productPage({ goods, isDemo }: Visit, slug: string) {
  const product = goods.find((one) => one.slug === slug) ?? (isDemo ? goods[0] : undefined)
  return product && { title: product.name, content: <ProductPage {...product} /> }
}

function customPage({ shop }: Visit, slug: string) {
  const page = pages(shop).first((one) => one.slug === slug && one.is_published)
  return page && plain(page.title, <FormattedText html={page.content} page />)
}

function campaignPage({ shop, words }: Visit, token: string) {
  const campaign = findCampaign(shop, token)
  if (!campaign) return
  if (campaign.status !== 'active') return plain(campaign.name, <p>{words.over}</p>)
  return { title: campaign.settings.headline || campaign.name, content: <CampaignPage {...campaign} /> }
}

const PAGES: [path: RegExp, draw: (visit: Visit, name: string) => ShopPage | undefined][] = [
  [/^\/?$/, () => ({ content: <HomeSections /> })],
  [/^\/products$/, productList],
  [/^\/product\/([^/]+)$/, productPage],
  [/^\/checkout$/, () => ({ title: 'Checkout', content: <CheckoutPage /> })],
  [/^\/page\/([^/]+)$/, customPage],
  [/^\/l\/([^/]+)$/, campaignPage],
]

/** What lies at an address of the shop; undefined where nothing does. */
export function findPage(visit: Visit) {
  for (const [pattern, draw] of PAGES) {
    const match = pattern.exec(visit.path)
    if (match) return draw(visit, match[1])
  }
}

export const missingPage = ({ base, words }: Visit) => plain(words.notFound, <a href={`${base}/`}>{words.back}</a>)
