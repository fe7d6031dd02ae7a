import { isList, type NavEntry, type NavLink } from './nav-entry'
import { NAV_GROUPS, SIDEBAR_SECTIONS } from './nav-table'

const TABS = NAV_GROUPS.flatMap((group) => group.tabs)

/** The pages that stand in the sidebar itself. */
const PAGES = SIDEBAR_SECTIONS.flatMap((section) => section.entries).flatMap((entry) => {
  if ('group' in entry) return []
  return 'children' in entry ? entry.children : entry
})

/** Addresses that open a page on one of its tabs. */
const TABS_OF_PAGES: Record<string, string> = {
  '/dashboard/accounting/payment-links': '/dashboard/accounting/payments',
  '/dashboard/accounting/manual-claims': '/dashboard/accounting/payments',
}

/** The page at or above an address; where several are, the closest. */
function closest<Page extends { href: string }>(pages: Page[], address: string): Page | undefined {
  const path = TABS_OF_PAGES[address] ?? address
  const above = pages.filter(({ href }) => path === href || path.startsWith(`${href}/`))
  const longest = Math.max(...above.map(({ href }) => href.length))
  return above.find(({ href }) => href.length === longest)
}

/** The page of a group to which an address belongs, whatever the user may see. */
const activeNavTab = (path: string) => closest(TABS, path)

export function owningNavGroup(href: string) {
  const tab = activeNavTab(href)
  return tab && NAV_GROUPS.find((group) => group.tabs.includes(tab))
}

/** What the user needs to open an address, as far as the navigation asks for something. */
export const pageRight = (href: string) => activeNavTab(href)?.permission ?? owningNavGroup(href)?.permission

/** The entry of the navigation to which an address belongs; it also gives the page its title. */
export const currentPage = (path: string) => activeNavTab(path) ?? closest(PAGES, path)

export const isNavEntryActive = ({ href }: NavLink, path: string) =>
  href === path || (href !== '/dashboard' && href === currentPage(path)?.href)

export const isNavBranchActive = (entry: NavEntry, path: string): boolean =>
  isList(entry) ? entry.children.some((child) => isNavBranchActive(child, path)) : isNavEntryActive(entry, path)
