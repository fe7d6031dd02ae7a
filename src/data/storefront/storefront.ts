import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { changeRow } from '@/data/change-row'
import { latest, useLatest } from '@/data/latest'
import { differ } from '@/data/lay-over'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type ChangeWords, type List, type One, type Paged, useChange } from '@/data/query'
import { findMade, type Unpromised } from '@/data/unpromised'
import { ApiError, api, get, post, put, remove } from '@/lib/api'
import { refuseScriptLinks } from './script-links'
import { applyThemeChanges, type ThemeChanges } from './theme-changes'
import { applyPreset, type ThemePreset } from './theme-presets'
import { type ThemeSettings, toThemeSettings } from './theme-settings'

export const THEMES = ['storefront-themes']
const CONFIG = ['storefront-config']
const MENUS = ['storefront-menus']
const PAGES = ['storefront-pages']

/** The shop has several themes; customers see the live one, the others are drafts. */
export interface StoreTheme {
  id: number
  name: string
  /** The preset that it was made from. */
  preset_key: string | null
  /** As stored, so perhaps partial: read it through `toThemeSettings`. */
  settings: Partial<ThemeSettings> | null
  is_live: boolean
  /** The theme that it was copied from. */
  source_theme_id: number | null
  home_sections: { id: string; type: string }[]
}

const readThemes = () => get<List<StoreTheme>>('/v1/storefront/themes')

export const useThemeLibrary = () => useQuery({ queryKey: THEMES, queryFn: readThemes, select: ({ data }) => data })

export const useLiveTheme = () =>
  useQuery({
    queryKey: THEMES,
    queryFn: readThemes,
    select: ({ data }) => data.find((theme) => theme.is_live) ?? null,
  })

/** The theme that customers see by now. */
export const readLiveTheme = async (cache: QueryClient) =>
  (await cache.fetchQuery({ queryKey: THEMES, queryFn: readThemes })).data.find((theme) => theme.is_live)

/** The same for changes to the theme with this id. Throws where another one was published, which would get them. */
export async function readEditedTheme(cache: QueryClient, id: number | undefined) {
  const live = await readLiveTheme(cache)
  if (live?.id === id) return live
  throw new ApiError(409, `Nothing was saved: "${live?.name}" was published meanwhile, and you edited another theme.`)
}

/** What was just stored counts at once: an edit made before the list has come back would take it back otherwise. */
const keepTheme = (
  cache: QueryClient,
  isTheme: (theme: StoreTheme) => boolean,
  answer: Unpromised<StoreTheme>,
  settings: ThemeSettings | undefined,
) => changeRow(cache, THEMES, isTheme, answer?.data ?? (settings ? { settings } : {}))

export const isWebAddress = (url: string) => /^https?:\/\//i.test(url.trim())

/** Slides without a picture and social links without an address are unfinished: customers don't get them. */
export const publishedForm = (settings: ThemeSettings): ThemeSettings => ({
  ...settings,
  hero_slides: settings.hero_slides.filter((slide) => slide.image),
  social_links: settings.social_links.filter((link) => isWebAddress(link.url)),
})

/** What a publication leaves out though somebody has written it. It stays with its editor, to be finished. */
export function unfinishedPart(settings: ThemeSettings): Partial<ThemeSettings> {
  const live = publishedForm(settings)
  const slides = settings.hero_slides.filter(
    ({ image, headline, subline, cta, url }) => image || headline || subline || cta || url,
  )
  const links = settings.social_links.filter(({ url }) => url.trim())
  return {
    ...(slides.length > live.hero_slides.length && { hero_slides: slides }),
    ...(links.length > live.social_links.length && { social_links: links }),
  }
}

/** Whether customers see these changes, but for what is unfinished. */
const isPublished = (changes: ThemeChanges, live: ThemeSettings) =>
  !differ(publishedForm(applyThemeChanges(changes, live)), publishedForm(live))

interface EditedTheme extends ThemeChanges {
  /** The theme that was edited. */
  theme: number | undefined
}

/**
 * Changes the live theme, at once and for every customer. The platform takes the whole record, so it is read first: what
 * others have published meanwhile stays. Answers all of it, with what is unfinished and was left out.
 */
export function useUpdateThemeSettings({ done, failed }: { done?: string; failed: string }) {
  const cache = useQueryClient()
  return useChange(
    async ({ theme: edited, ...changes }: EditedTheme) => {
      const read = () => readEditedTheme(cache, edited)
      const settings = applyThemeChanges(changes, toThemeSettings((await read())?.settings))
      const body = publishedForm(settings)
      refuseScriptLinks([
        body.topbar_link,
        ...body.hero_cards.map((card) => card.button_link),
        ...body.hero_slides.map((slide) => slide.url),
      ])
      const sent = put<Unpromised<StoreTheme>>('/v1/storefront/themes/live/settings', body)
      const answer = await answerOrLook(sent, async () => {
        const data = await read()
        return data !== undefined && isPublished(changes, toThemeSettings(data.settings)) && { data }
      })
      keepTheme(cache, (theme) => theme.is_live, answer, body)
      return settings
    },
    [THEMES],
    { done, failed: failedOrLost(failed) },
  )
}

export interface NewTheme {
  name: string
  preset_key: string
  settings: ThemeSettings
}

export const useCreateTheme = () =>
  useChange((theme: NewTheme, request_key) => post('/v1/storefront/themes', { ...theme, request_key }), [THEMES], {
    done: (_, { name }) => `"${name}" created as a draft`,
    failed: 'Failed to create theme',
  })

export function useActivateTheme() {
  const cache = useQueryClient()
  return useChange(
    (id: number) =>
      answerOrLook(
        post(`/v1/storefront/themes/${id}/activate`),
        async () => (await readLiveTheme(cache))?.id === id && null,
      ),
    [THEMES],
    { done: 'Theme published', failed: failedOrLost('Failed to publish theme') },
  )
}

export const useDuplicateTheme = () =>
  useChange((id: number, request_key) => post(`/v1/storefront/themes/${id}/duplicate`, { request_key }), [THEMES], {
    done: 'Theme duplicated',
    failed: 'Failed to duplicate theme',
  })

/**
 * Brings back the look of a preset, over the theme as it is by now: a colleague's new logo must not be taken back.
 * Without a preset the platform restores the look that the theme was made with.
 */
export function useResetTheme() {
  const cache = useQueryClient()
  return useChange(
    async ({ id, preset }: { id: number; preset?: ThemePreset }) => {
      const read = async () => {
        const { data } = await cache.fetchQuery({ queryKey: THEMES, queryFn: readThemes })
        return data.find((theme) => theme.id === id)
      }
      const settings = preset && applyPreset(toThemeSettings((await read())?.settings), preset)
      const sent = post<Unpromised<StoreTheme>>(`/v1/storefront/themes/${id}/reset`, { settings })
      const answer = await answerOrLook(sent, async () => {
        const data = await read()
        return data !== undefined && !differ(toThemeSettings(data.settings), settings) && { data }
      })
      keepTheme(cache, (theme) => theme.id === id, answer, settings)
    },
    [THEMES],
    { done: 'Theme reset', failed: failedOrLost('Failed to reset theme') },
  )
}

export const useDeleteTheme = () =>
  useChange((id: number) => remove(`/v1/storefront/themes/${id}`), [THEMES], {
    done: 'Theme deleted',
    failed: 'Failed to delete theme',
  })

export interface StorefrontConfig {
  url_mode: 'path' | 'subdomain' | 'custom'
  /** The shop's handle. */
  slug: string
  custom_domain: string | null
  path_url: string
  subdomain_url: string
  public_url: string
  /** Where the A record of a custom domain must point. */
  dns_target: string | null
}

const readConfig = () => get<One<StorefrontConfig>>('/v1/storefront/config')

export const useStorefrontConfig = () => useQuery({ queryKey: CONFIG, queryFn: readConfig })

/** The handle and the domain only where they change. */
export type AddressChange = Pick<StorefrontConfig, 'url_mode'> &
  Partial<Pick<StorefrontConfig, 'slug' | 'custom_domain'>>

export function useUpdateStorefrontConfig() {
  const cache = useQueryClient()
  return useChange(
    async (change: AddressChange) => {
      const answer = await answerOrLook(
        put<Unpromised<StorefrontConfig>>('/v1/storefront/config', change),
        async () => {
          const now = await readConfig()
          return !differ({ ...now.data, ...change }, now.data) && now
        },
      )
      cache.setQueryData<One<StorefrontConfig>>(
        CONFIG,
        (now) => now && { data: { ...now.data, ...change, ...answer?.data } },
      )
    },
    // Links to the storefront are built from the signed-in user's record.
    [CONFIG, ['settings'], ['me']],
    { done: 'Storefront address updated', failed: failedOrLost('Failed to update address') },
  )
}

export interface AddressAvailability {
  available: boolean
  reason?: string
}

/** Whether a handle or a domain is free for this shop. */
export const useAddressAvailability = (kind: 'slug' | 'domain', value: string, enabled: boolean) =>
  useQuery({
    queryKey: ['storefront-address-check', kind, value],
    queryFn: () =>
      get<{ [Kind in typeof kind]?: AddressAvailability }>(
        `/v1/storefront/config/availability?${kind}=${encodeURIComponent(value)}`,
      ),
    select: (answer) => answer[kind] ?? null,
    enabled: enabled && value !== '',
  })

export const MENU_LOCATIONS = {
  header: { label: 'Header', hint: 'Main navigation across the top of every page' },
  footer: { label: 'Footer', hint: 'Secondary links at the bottom of every page' },
}

export type MenuLocation = keyof typeof MENU_LOCATIONS

export interface MenuItem {
  label: string
  url: string | null
}

export interface StorefrontMenu {
  id: number
  location: MenuLocation
  items: MenuItem[]
}

const readMenus = () => get<List<StorefrontMenu>>('/v1/storefront/menus')

export const useMenus = () => useQuery({ queryKey: MENUS, queryFn: readMenus })

/** Replaces the links of a location, whose menu is made when it first gets some. */
export function useSaveMenu() {
  const cache = useQueryClient()
  const known = () => cache.getQueryData<List<StorefrontMenu>>(MENUS)?.data ?? []

  const create = async (location: MenuLocation, request_key: string) => {
    const name = MENU_LOCATIONS[location].label
    const answer = await post<Unpromised<StorefrontMenu>>('/v1/storefront/menus', { name, location, request_key })
    const menu = await findMade(answer, readMenus, (one) => one.location === location)
    if (!menu) throw new Error('The menu was made, but it could not be read.')
    // Should the links be refused, the next try finds this menu.
    cache.setQueryData<List<StorefrontMenu>>(MENUS, { data: [...known(), menu] })
    return menu
  }

  return useChange(
    async ({ location, items }: { location: MenuLocation; items: MenuItem[] }, request_key) => {
      refuseScriptLinks(items.map((item) => item.url))
      const { id } = known().find((menu) => menu.location === location) ?? (await create(location, request_key))
      await answerOrLook(put(`/v1/storefront/menus/${id}/items`, { items }), async () => {
        const menu = (await readMenus()).data.find((one) => one.id === id)
        return !differ(menu?.items, items) && null
      })
      changeRow(cache, MENUS, (menu: StorefrontMenu) => menu.id === id, { items })
    },
    [MENUS],
    {
      done: (_, { location }) => `${MENU_LOCATIONS[location].label} saved`,
      failed: failedOrLost('Failed to save links'),
    },
  )
}

export interface StorefrontPage {
  id: number
  title: string
  /** Made by the platform from the first title, and never changed. */
  slug: string
  /** HTML. */
  content: string | null
  is_published: boolean
}

export type PageFields = Pick<StorefrontPage, 'title' | 'content' | 'is_published'>

export const usePages = (page = 1) =>
  useQuery({
    queryKey: [...PAGES, page],
    queryFn: () => get<Paged<StorefrontPage>>(`/v1/storefront/pages?page=${page}`),
  })

const latestPage = (page: StorefrontPage) => latest('/v1/storefront/pages', page)

/** One page as it is stored by now, wherever its list has it. */
export const useLatestPage = (page?: StorefrontPage) => useLatest(PAGES, page, latestPage)

export const useCreatePage = () =>
  useChange((page: PageFields, request_key) => post('/v1/storefront/pages', { ...page, request_key }), [PAGES], {
    done: 'Page created',
    failed: 'Failed to save page',
  })

function useChangePage<Input extends { id: number }>(
  fieldsOf: (input: Input) => PageFields | Promise<PageFields>,
  words: ChangeWords<Input, unknown>,
) {
  const cache = useQueryClient()
  return useChange(
    async (input: Input) => {
      const fields = await fieldsOf(input)
      const sent = put<Unpromised<StorefrontPage>>(`/v1/storefront/pages/${input.id}`, fields)
      const answer = await answerOrLook(sent, async () => {
        const now = await latest<{ id: number } & Partial<StorefrontPage>>('/v1/storefront/pages', { id: input.id })
        return !differ({ ...now, ...fields }, now) && null
      })
      cache.setQueriesData<Paged<StorefrontPage>>(
        { queryKey: PAGES },
        (list) =>
          list && {
            ...list,
            data: list.data.map((row) => (row.id === input.id ? { ...row, ...fields, ...answer?.data } : row)),
          },
      )
    },
    [PAGES],
    words,
  )
}

export const useUpdatePage = () =>
  useChangePage(({ id: _, ...fields }: PageFields & { id: number }) => fields, {
    done: 'Page updated',
    failed: failedOrLost('Failed to save page'),
  })

/** Shows a page to customers, or hides it. */
export const usePublishPage = () =>
  useChangePage(
    async (page: StorefrontPage) => {
      const { title, content } = await latestPage(page)
      return { title, content, is_published: !page.is_published }
    },
    {
      done: (_, { is_published }) => (is_published ? 'Page unpublished' : 'Page published'),
      failed: failedOrLost('Failed to update status'),
    },
  )

export const useDeletePage = () =>
  useChange((id: number) => remove(`/v1/storefront/pages/${id}`), [PAGES], {
    done: 'Page deleted',
    failed: 'Failed to delete page',
  })

// What customers can see of the shop's catalogue, asked without the session.

/** A category or a brand. */
export interface ShopGroup {
  id: number
  name: string
  image: string | null
}

const shopRead = <Row, Chosen>(
  what: 'categories' | 'brands' | 'products',
  slug: string,
  select: (list: List<Row>) => Chosen,
) => ({
  queryKey: [`shop-${what}`, slug],
  queryFn: () => api<List<Row>>(`/v1/shop/${encodeURIComponent(slug)}/${what}`),
  select,
  enabled: slug !== '',
})

export const useShopCategories = (slug: string) =>
  useQuery(shopRead('categories', slug, ({ data }: List<ShopGroup>) => data))

export const useShopBrands = (slug: string) => useQuery(shopRead('brands', slug, ({ data }: List<ShopGroup>) => data))

/** A product whose page can be shown; null where the shop has none. */
export const useShopProductHandle = (slug: string) =>
  useQuery(shopRead('products', slug, ({ data }: List<{ slug: string }>) => data[0]?.slug ?? null))
