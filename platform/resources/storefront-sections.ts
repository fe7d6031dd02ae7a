import {
  EMPTY_DOCUMENT,
  SCOPES,
  type SectionDocument,
  type SectionScope,
  type StorefrontSection,
} from '@/data/storefront/section-documents'
import { typesForScope } from '@/data/storefront/section-types'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { cleanHtml } from '../core/clean-html'
import { define } from '../core/module'
import { invalid, notFound } from '../core/refusal'
import { refuseScriptLinks } from '../core/script-links'
import { type Layouts, liveTheme, readable } from '../records/storefront'

function readScope({ params }: Call) {
  const scope = SCOPES.find(({ key }) => key === params.scope)?.key
  if (!scope) throw notFound('This page')
  return scope
}

function readSection(scope: SectionScope, section: StorefrontSection): StorefrontSection {
  if (!typesForScope(scope).some(({ type }) => type === section.type)) {
    throw invalid(`A section of the type "${section.type}" has no place on this page. Remove it first.`)
  }
  const { content, video_url } = section.settings ?? {}
  refuseScriptLinks([video_url])
  if (typeof content !== 'string') return section
  return { ...section, settings: { ...section.settings, content: cleanHtml(content) } }
}

/** The layout as it is stored: each id once, each with its section. */
function readLayout(scope: SectionScope, { order, sections }: Partial<SectionDocument> = {}): SectionDocument {
  if (!Array.isArray(order) || !sections) throw invalid('This layout is not complete.')
  const stored = Object.entries(sections).map(([id, section]) => [id, readSection(scope, { ...section, id })] as const)
  return { order: [...new Set(order)].filter((id) => sections[id]), sections: Object.fromEntries(stored) }
}

function answer(call: Call) {
  const { layouts, drafts } = liveTheme(call.shop)
  const scope = readScope(call)
  return { data: { document: drafts[scope] ?? layouts[scope] ?? EMPTY_DOCUMENT, has_draft: scope in drafts } }
}

/** Ends the drafts of all pages together. */
function settle(call: Call, layouts: (drafts: Layouts) => Layouts) {
  const theme = liveTheme(call.shop)
  const next = layouts(theme.drafts)
  const subject = { type: 'theme', id: theme.id, label: theme.name }
  trail(call, 'updated', subject, readable(call.shop, theme.layouts), readable(call.shop, next))
  Object.assign(theme.layouts, next)
  theme.drafts = {}
  return { data: {} }
}

export default define({
  routes: {
    'GET /v1/storefront/themes/live/templates/{scope}': answer,
    'PUT /v1/storefront/themes/live/templates/{scope}': (call) => {
      const scope = readScope(call)
      const { layouts, drafts } = liveTheme(call.shop)
      const layout = readLayout(scope, call.body.document)
      if (call.body.draft === false) layouts[scope] = layout
      else drafts[scope] = layout
      return answer(call)
    },
    'POST /v1/storefront/themes/live/publish': (call) => settle(call, (drafts) => drafts),
    'POST /v1/storefront/themes/live/discard': (call) => settle(call, () => ({})),
  },
})
