import { fold } from '@/lib/fold'
import type { Right } from '@/lib/rights'
import { holds } from '@/lib/search-match'
import { flattenNavEntries, type NavLink, type NavSection, oncePerPage } from '../navigation/nav-entry'

/** A page of the navigation, with the title of the section it comes from. */
export interface PageMatch extends NavLink {
  section: string
}

/** 2 where a text begins with the query, 1 where it holds its words further on, -1 where it does not. */
function matchScore(text: string, query: string) {
  if (!holds(text, query)) return -1
  return fold(text).startsWith(fold(query)) ? 2 : 1
}

/** Whether the query begins a word: "order" means "New purchase order", but "ali" doesn't mean "Quality". */
export const isMeant = (text: string, query: string) => ` ${fold(text)}`.includes(` ${fold(query)}`)

/** Every page that can be opened. */
const pagesOf = (sections: NavSection[]): PageMatch[] =>
  oncePerPage(
    sections.flatMap(({ title, entries }) =>
      flattenNavEntries(entries)
        .filter((page) => !page.disabled)
        .map((page) => ({ ...page, section: title })),
    ),
  )

/** The first pages for an empty query, else the best matches. */
export function matchPages(sections: NavSection[], query: string): PageMatch[] {
  const pages = pagesOf(sections)
  if (!query) return pages.slice(0, 8)
  const score = (page: PageMatch) =>
    Math.max(matchScore(page.label, query), Math.min(1, matchScore(page.section, query)))
  return pages
    .filter((page) => score(page) > 0)
    .sort((a, b) => score(b) - score(a))
    .slice(0, 6)
}

export interface CreateAction {
  label: string
  href: string
  keywords: string
  permission: Right
}

const CREATE_ACTIONS: CreateAction[] = [
  {
    label: 'New product',
    href: '/dashboard/products/new',
    keywords: 'add create product item',
    permission: 'catalog.products.create',
  },
  {
    label: 'New purchase order',
    href: '/dashboard/purchase-orders/new',
    keywords: 'add create purchase order po restock',
    permission: 'purchasing.purchase_orders.create',
  },
  {
    label: 'New campaign link',
    href: '/dashboard/orders/campaign-links/new',
    keywords: 'add create campaign link share',
    permission: 'sales.campaign_links.create',
  },
  {
    label: 'Open POS',
    href: '/dashboard/pos',
    keywords: 'point of sale register sell counter',
    permission: 'pos.operate',
  },
]

export const matchActions = (can: (permission: Right) => boolean, query: string) =>
  CREATE_ACTIONS.filter(
    ({ label, keywords, permission }) =>
      can(permission) && (matchScore(label, query) > 0 || matchScore(keywords, query) > 0),
  )
