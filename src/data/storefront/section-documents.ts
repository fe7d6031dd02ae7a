import { type QueryClient, useQuery, useQueryClient } from '@tanstack/react-query'
import { differ } from '@/data/lay-over'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type One, useChange } from '@/data/query'
import { get, post, put } from '@/lib/api'
import { refuseScriptLinks } from './script-links'
import { applyChanges, type SectionChanges } from './section-changes'
import { readEditedTheme, readLiveTheme, THEMES } from './themes'

/** The pages of the storefront that are built from sections. */
export const SCOPES = [
  { key: 'home', label: 'Home Page', description: 'Where customers land' },
  { key: 'collection', label: 'Product List', description: 'Where they browse and search' },
  { key: 'product', label: 'Product Details', description: 'Where they decide to buy' },
  { key: 'cart', label: 'Checkout Page', description: 'Where they check out' },
  { key: 'page', label: 'Custom Page', description: 'The frame around About Us, Terms and friends' },
] as const

export type SectionScope = (typeof SCOPES)[number]['key']

/** A cleared value is an absent key, never null. `show_` and a field's key, set to false, hides what that field says. */
export type SectionSettings = Record<string, unknown>

export interface StorefrontSection {
  id: string
  /** One of the registry, or of an older one: then it draws nothing. */
  type: string
  settings?: SectionSettings
  /** Hidden from customers. */
  disabled?: boolean
}

export interface SectionDocument {
  /** Ids from the top of the page to its foot. */
  order: string[]
  sections: Record<string, StorefrontSection>
}

export interface PageTemplate {
  /** The draft, if there is one. */
  document: SectionDocument
  /** A saved draft of this page waits to be published. */
  has_draft: boolean
}

export const EMPTY_DOCUMENT: SectionDocument = { order: [], sections: {} }

const videoOf = (settings: SectionSettings = {}) =>
  typeof settings.video_url === 'string' ? settings.video_url : undefined

const LIVE = '/v1/storefront/themes/live'
const TEMPLATES = ['storefront-template']

const templateRead = (scope: SectionScope) => ({
  queryKey: [...TEMPLATES, scope],
  queryFn: async () => (await get<One<PageTemplate>>(`${LIVE}/templates/${scope}`)).data,
})

export const useTemplate = (scope: SectionScope) => useQuery(templateRead(scope))

/**
 * Stores changes as a draft, which customers see once it is published. The platform takes the whole page, so it is read
 * first. Until it has loaded again, it stands as the platform stored it.
 */
export function useSaveTemplate() {
  const cache = useQueryClient()
  return useChange(
    async ({ scope, theme, ...changes }: SectionChanges & { scope: SectionScope; theme: number | undefined }) => {
      await readEditedTheme(cache, theme)
      const document = applyChanges(changes, (await cache.fetchQuery(templateRead(scope))).document)
      refuseScriptLinks(Object.values(document.sections).map(({ settings }) => videoOf(settings)))
      const sent = put<One<PageTemplate>>(`${LIVE}/templates/${scope}`, { document, draft: true })
      const { data } = await answerOrLook(sent, async () => {
        const page = await cache.fetchQuery(templateRead(scope))
        return !differ(applyChanges(changes, page.document), page.document) && { data: page }
      })
      cache.setQueryData<PageTemplate>([...TEMPLATES, scope], data)
      return data
    },
    [TEMPLATES],
    { failed: failedOrLost('Failed to save draft') },
  )
}

/** Whether no page has a draft left: then all were published or discarded. */
async function areDraftsGone(cache: QueryClient) {
  const pages = await Promise.all(SCOPES.map(({ key }) => cache.fetchQuery(templateRead(key))))
  return pages.every((page) => !page.has_draft) && null
}

/** Publishes the drafts of all pages of the given theme together. */
export function usePublishTemplates() {
  const cache = useQueryClient()
  return useChange(
    async (theme: number | undefined) => {
      await readEditedTheme(cache, theme)
      await answerOrLook(post(`${LIVE}/publish`), () => areDraftsGone(cache))
      cache.setQueriesData<PageTemplate>({ queryKey: TEMPLATES }, (page) => page && { ...page, has_draft: false })
    },
    [TEMPLATES, THEMES],
    { done: 'Layout published', failed: failedOrLost('Failed to publish') },
  )
}

/** Drops the drafts of all pages of the given theme, and answers when: what was read before still shows them. */
export function useDiscardTemplates() {
  const cache = useQueryClient()
  return useChange(
    async (theme: number | undefined) => {
      // Another theme's drafts are not the ones to drop.
      if ((await readLiveTheme(cache))?.id === theme) {
        await answerOrLook(post(`${LIVE}/discard`), () => areDraftsGone(cache))
      }
      return Date.now()
    },
    [TEMPLATES],
    { done: 'Changes discarded', failed: failedOrLost('Failed to discard') },
  )
}
