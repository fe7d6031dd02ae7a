import {
  ArrowLeftRight,
  ClipboardList,
  Gift,
  Layers3,
  type LucideIcon,
  Package,
  Plus,
  Search,
  ShoppingCart,
  Tag,
  TrendingDown,
  Truck,
  UserCog,
  Users,
  Warehouse,
} from 'lucide-react'
import type { SearchGroup } from '@/data/shell/search'
import { formatCurrency } from '@/ui/format'
import type { CreateAction, PageMatch } from './matches'
import type { RecentSearch } from './recent-searches'
import type { SearchRow } from './search-result-row'

/** Rows under one heading. */
export interface RowGroup {
  heading: string
  /** The text that its rows emphasise. */
  query: string
  rows: SearchRow[]
}

/** The icons that the platform may name; any other shows the magnifier. */
const SEARCH_GROUP_ICONS: Record<string, LucideIcon> = {
  ArrowLeftRight,
  ClipboardList,
  Gift,
  Layers3,
  Package,
  ShoppingCart,
  Tag,
  TrendingDown,
  Truck,
  UserCog,
  Users,
  Warehouse,
}

const iconOf = (name: string) => SEARCH_GROUP_ICONS[name] ?? Search

type Open = (href: string, remember?: RecentSearch) => void

export const recentRows = (recents: RecentSearch[], open: Open): SearchRow[] =>
  recents.map((recent) => ({
    key: `recent-${recent.href}`,
    title: recent.title,
    subtitle: recent.subtitle,
    icon: iconOf(recent.icon),
    onOpen: () => open(recent.href, recent),
  }))

export const actionRows = (actions: CreateAction[], open: Open): SearchRow[] =>
  actions.map(({ label, keywords, href }) => ({
    key: `action-${href}`,
    title: label,
    keywords,
    icon: Plus,
    onOpen: () => open(href),
  }))

export const pageRows = (pages: PageMatch[], open: Open): SearchRow[] =>
  pages.map(({ href, label, icon, section }) => ({
    key: `page-${href}`,
    title: label,
    subtitle: section,
    icon,
    onOpen: () => open(href),
  }))

export const hitRows = ({ key, icon, hits }: SearchGroup, open: Open): SearchRow[] =>
  hits.map(({ id, title, subtitle, image, amount, meta, badge, href }) => ({
    key: `${key}-${id}`,
    title,
    subtitle,
    image,
    icon: iconOf(icon),
    meta: amount === null ? meta : formatCurrency(amount),
    badge,
    onOpen: () => open(href, { title, subtitle, href, icon }),
  }))
