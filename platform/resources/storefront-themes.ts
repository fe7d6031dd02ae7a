import { EMPTY_DOCUMENT } from '@/data/storefront/section-documents'
import { LOOK_KEYS, THEME_DEFAULTS } from '@/data/storefront/theme-settings'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { invalid, wrongField } from '../core/refusal'
import { refuseScriptLinks } from '../core/script-links'
import type { Shop } from '../core/world'
import { drawBanner } from '../engines/demo/drawings'
import { addPicture } from '../records/media'
import {
  holdThemePictures,
  type Layouts,
  type Look,
  layoutOf,
  liveTheme,
  readable,
  type ThemeRecord,
  themes,
} from '../records/storefront'

const GROUPS = { title_size: 'medium', item_size: 'medium', card_radius: 'circle' }
const GOODS = { title_size: 'medium', card_radius: 'medium' }

/** What a shop looks like until somebody arranges it. */
const firstLayouts = (): Layouts => ({
  home: layoutOf(
    { type: 'hero' },
    { type: 'collection-list', settings: GROUPS },
    { type: 'featured-collection', settings: GOODS },
  ),
})

function show({ original: _, layouts, drafts: __, ...theme }: ThemeRecord) {
  const { order, sections } = layouts.home ?? EMPTY_DOCUMENT
  return { ...theme, home_sections: order.flatMap((id) => sections[id] ?? []).map(({ id, type }) => ({ id, type })) }
}

const LINKS = new Set(['topbar_link', 'button_link', 'url'])

/** The links that a look holds, in whatever depth. Pictures have addresses too, but nobody follows those. */
function linksIn(value: object): string[] {
  if ('id' in value) return []
  return Object.entries(value).flatMap(([name, part]) => {
    if (typeof part === 'string') return LINKS.has(name) ? [part] : []
    return part && typeof part === 'object' ? linksIn(part) : []
  })
}

function readLook(settings: unknown): Look {
  if (typeof settings !== 'object' || settings === null || Array.isArray(settings)) {
    throw invalid('A theme needs its settings.')
  }
  refuseScriptLinks(linksIn(settings))
  return settings as Look
}

function readName(name: unknown) {
  const text = String(name ?? '').trim()
  if (!text) throw wrongField('name', 'Type a name.')
  return text
}

/** Colours, fonts and layout as the theme was made with them. */
const firstLook = ({ original }: ThemeRecord): Look =>
  Object.fromEntries(LOOK_KEYS.map((key) => [key, original[key] ?? THEME_DEFAULTS[key]]))

const subject = ({ id, name }: ThemeRecord) => ({ type: 'theme', id, label: name })

function addTheme(call: Call, theme: Omit<ThemeRecord, 'id' | 'is_live'>) {
  const made = themes(call.shop).add({ ...theme, is_live: false })
  trail(call, 'created', subject(made), {}, { name: made.name })
  return { data: show(made) }
}

function changeLook(call: Call, theme: ThemeRecord, settings: Look) {
  trail(call, 'updated', subject(theme), readable(call.shop, theme.settings), readable(call.shop, settings))
  return { data: show(themes(call.shop).change(theme.id, { settings })) }
}

const begin = (shop: Shop) => {
  holdThemePictures(shop)
  themes(shop).add({
    name: 'My store',
    preset_key: null,
    settings: {},
    original: {},
    is_live: true,
    source_theme_id: null,
    layouts: firstLayouts(),
    drafts: {},
  })
}

function seed(shop: Shop) {
  const banner = addPicture(shop, 'storefront-banner.svg', drawBanner('maroon'), { collection: 'banners' })
  const texts = {
    topbar_left: 'সারা বাংলাদেশে হোম ডেলিভারি',
    topbar_right: 'Eid collection is here',
    footer_text: 'Handloom sarees, panjabis and things for the home, from Dhaka to all 64 districts.',
    contact_phone: '+8801700000001',
    social_links: [{ platform: 'facebook', url: 'https://facebook.com/nishatfashion' }],
  }
  const card = { action: 'button', button_link: '/products', align: 'left', button_text: 'Shop now' }
  const hero_cards = [
    {
      ...card,
      title: 'Sarees for every season',
      subtitle: 'Tangail, Jamdani and cotton',
      bg_image: { id: banner.id, url: banner.url },
    },
    { ...card, title: 'Panjabis for Eid', subtitle: 'Ready in every size' },
  ]
  const live = liveTheme(shop)
  Object.assign(live, { name: 'Nishat, all year', settings: { ...texts, hero_cards } })
  live.layouts.home = layoutOf(
    { type: 'hero' },
    {
      type: 'collection-list',
      settings: { ...GROUPS, title: 'Shop by category', grid_cols: '6', limit: 12 },
    },
    { type: 'featured-collection', settings: { ...GOODS, title: 'New arrivals', limit: 8, grid_cols: '4' } },
    {
      type: 'rich-text',
      settings: {
        title: 'Woven by hand',
        title_size: 'medium',
        content: '<p>Every saree comes from <b>Tangail</b> or Narayanganj.</p>',
      },
    },
  )
  live.original = live.settings
  const winter = { ...texts, thread: '#be185d', denim: '#b45309', ink: '#1c1917', paper: '#fafaf9', oat: '#fdf2f8' }
  themes(shop).add({
    name: 'Winter sale',
    preset_key: 'atelier',
    settings: winter,
    original: winter,
    is_live: false,
    source_theme_id: live.id,
    layouts: structuredClone(live.layouts),
    drafts: {},
  })
}

export default define({
  begin,
  seed,
  after: ['settings', 'media'],
  routes: {
    'GET /v1/storefront/themes': ({ shop }) => ({ data: themes(shop).all().map(show) }),
    'POST /v1/storefront/themes': (call) => {
      const { name, preset_key = null, settings = {} } = call.body
      const look = readLook(settings)
      return addTheme(call, {
        name: readName(name),
        preset_key,
        settings: look,
        original: look,
        source_theme_id: null,
        layouts: firstLayouts(),
        drafts: {},
      })
    },
    'PUT /v1/storefront/themes/live/settings': (call) => {
      const theme = liveTheme(call.shop)
      // A dashboard that doesn't know a key yet must not lose it.
      return changeLook(call, theme, { ...theme.settings, ...readLook(call.body) })
    },
    'POST /v1/storefront/themes/{id}/activate': (call) => {
      const theme = themes(call.shop).find(call.id)
      for (const one of themes(call.shop).all()) one.is_live = one === theme
      trail(call, 'updated', subject(theme), { is_live: false }, { is_live: true })
      return { data: show(theme) }
    },
    'POST /v1/storefront/themes/{id}/duplicate': (call) => {
      const { id, is_live: _, ...theme } = themes(call.shop).find(call.id)
      const name = String(call.body.name ?? '').trim() || `${theme.name} copy`
      return addTheme(call, { ...structuredClone(theme), name, source_theme_id: id })
    },
    'POST /v1/storefront/themes/{id}/reset': (call) => {
      const theme = themes(call.shop).find(call.id)
      const { settings } = call.body
      const look = settings ? readLook(settings) : firstLook(theme)
      return changeLook(call, theme, { ...theme.settings, ...look })
    },
    'DELETE /v1/storefront/themes/{id}': (call) => {
      const theme = themes(call.shop).find(call.id)
      if (theme.is_live) throw invalid('Customers see this theme now. Publish another one first.')
      themes(call.shop).remove(theme.id)
      trail(call, 'deleted', subject(theme))
    },
    // Without any the dashboard offers its own.
    'GET /v1/storefront/presets': () => ({ data: [] }),
  },
})
