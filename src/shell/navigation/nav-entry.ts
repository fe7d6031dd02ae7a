import type { LucideIcon } from 'lucide-react'
import type { Right } from '@/lib/rights'

/** The part of the shop that an icon's colour names; without one it is grey. */
export type Hue = 'selling' | 'goods' | 'money' | 'people' | 'delivery'

interface Named {
  label: string
  icon: LucideIcon
  hue?: Hue
}

export interface NavLink extends Named {
  href: string
  /** Shown, but not there yet. */
  disabled?: boolean
  /** How many records wait behind the link. */
  badge?: number
}

export interface NavList extends Named {
  permission?: Right
  children: NavEntry[]
}

/** What one user finds in the navigation. */
export type NavEntry = NavLink | NavList

export interface NavSection {
  title: string
  entries: NavEntry[]
}

export const isList = (entry: NavEntry): entry is NavList => 'children' in entry

/** Lists give way to what they hold, at every depth. */
export const flattenNavEntries = (entries: NavEntry[]): NavLink[] =>
  entries.flatMap((entry) => (isList(entry) ? flattenNavEntries(entry.children) : entry))

/** Leaves out the links to a page that an earlier one leads to. */
export const oncePerPage = <Link extends NavLink>(links: Link[]) =>
  links.filter((link, index) => links.findIndex(({ href }) => href === link.href) === index)

/** How a count is written where there is little room. */
export const countText = (count: number, most = 99) => (count > most ? `${most}+` : String(count))
