import { renderToStaticMarkup } from 'react-dom/server'
import { SCOPES, type SectionDocument } from '@/data/storefront/section-documents'
import { typesForScope } from '@/data/storefront/section-types'
import { toThemeSettings } from '@/data/storefront/theme-settings'
import { page } from '../core/page'
import type { World } from '../core/world'
import { shopBrands, shopCategories } from '../engines/catalogue/shop-goods'
import { shopByHost, shopBySlug } from '../engines/storefront/storefront-address'
import { type Look, liveTheme } from '../records/storefront'
import { ShopDocument } from './shop-document'
import { demoShelf, goodsOf } from './shop-goods'
import { findPage, missingPage } from './shop-pages'
import { type Visit, VisitContext } from './visit'
import { WORDS } from './words'

/** What the dashboard's editors have not published yet. */
interface Edited {
  settings?: Look
  document?: SectionDocument
}

/** Names in any script come encoded. */
function decoded(path: string) {
  try {
    return decodeURIComponent(path)
  } catch {
    return path
  }
}

/** A shop is named by the first part of the path, or has a host of its own. */
function findShop(world: World, { hostname, pathname }: URL) {
  const address = decoded(pathname)
  const byHost = shopByHost(world, hostname)
  if (byHost) return { shop: byHost, base: '', path: address }
  const [, slug, path] = /^\/([^/]*)(.*)$/.exec(address) ?? []
  const shop = shopBySlug(world, slug)
  return shop && { shop, base: `/${slug}`, path }
}

const picture = (address: unknown) => (typeof address === 'string' && address ? { id: 0, url: address } : address)

const PICTURES = ['logo', 'favicon', 'footer_logo', 'hero_image', 'footer_bg_image', 'seo_image']

/** Previews bring most pictures as plain addresses. */
const withPictures = (settings: Look): Look => ({
  ...settings,
  ...Object.fromEntries(PICTURES.map((name) => [name, picture(settings[name])])),
  hero_cards: Array.isArray(settings.hero_cards)
    ? settings.hero_cards.map((card) => ({ ...card, bg_image: picture(card?.bg_image) }))
    : [],
})

/** The templates and menus that a preview's address names. */
const templatesIn = (query: URLSearchParams): Look =>
  Object.fromEntries(
    [...query]
      .filter(([name]) => /_template$|^(header|footer)_menu_/.test(name))
      .map(([name, value]) => [name, name.endsWith('_template') ? value : value === '1']),
  )

/** The page that a layout is for: the one on which most of its sections may stand. */
function scopeOf({ sections }: SectionDocument) {
  const fitting = SCOPES.map(({ key }) => {
    const types = typesForScope(key).map(({ type }) => type)
    return { key, count: Object.values(sections).filter(({ type }) => types.includes(type)).length }
  })
  return fitting.reduce((best, one) => (one.count > best.count ? one : best)).key
}

/** Answers a page of a shop's public website: a stand-in that shows everything and sells nothing. */
export async function showShop(world: World, request: Request) {
  const url = new URL(request.url)
  const found = findShop(world, url)
  if (!found) return page({ title: 'No shop here', text: 'This address belongs to no shop.' }, 404)
  const { shop, base, path } = found
  const query = url.searchParams
  const isPreview = query.get('preview') === '1'
  // A shop without products is shown how the page of one would look.
  const isDemo = query.get('demo') === '1' || (isPreview && path.startsWith('/product/demo-'))
  const edited: Edited = isPreview && request.method === 'POST' ? await request.json() : {}

  const { settings, layouts } = liveTheme(shop)
  const theme = toThemeSettings({
    ...settings,
    ...(isPreview && templatesIn(query)),
    ...(edited.settings && withPictures(edited.settings)),
  })
  const visit: Visit = {
    shop,
    base,
    path,
    query,
    theme,
    layouts: edited.document ? { ...layouts, [scopeOf(edited.document)]: edited.document } : layouts,
    isDemo,
    words: WORDS[theme.language],
    ...(isDemo ? demoShelf() : { goods: goodsOf(shop), categories: shopCategories(shop), brands: shopBrands(shop) }),
  }
  const shown = findPage(visit)
  const { title, content } = shown ?? missingPage(visit)
  const html = renderToStaticMarkup(
    <VisitContext value={visit}>
      <ShopDocument title={title}>{content}</ShopDocument>
    </VisitContext>,
  )
  return new Response(`<!doctype html>${html}`, {
    status: shown ? 200 : 404,
    headers: { 'Content-Type': 'text/html; charset=utf-8' },
  })
}
