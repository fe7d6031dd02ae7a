import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { changeRow } from '@/data/change-row'
import { differ } from '@/data/lay-over'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type List, useChange } from '@/data/query'
import type { Unpromised } from '@/data/unpromised'
import { ApiError, get, post, put, remove } from '@/lib/api'
import { isWebAddress } from '@/lib/read-url'
import { refuseScriptLinks } from './script-links'
import { applyThemeChanges, type ThemeChanges } from './theme-changes'
import { applyPreset, type ThemePreset } from './theme-presets'
import { type ThemeSettings, toThemeSettings } from './theme-settings'

export const THEMES = ['storefront-themes']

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
