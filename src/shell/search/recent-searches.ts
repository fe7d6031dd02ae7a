import { getStoreId, RECENT_SEARCHES } from '@/lib/session'
import { remember } from '@/lib/storage'

const MOST = 6

/** A record that was opened from the search. */
export interface RecentSearch {
  title: string
  href: string
  subtitle: string
  icon: string
  /** Another tab may show another store. */
  store?: string | null
}

export function readRecentSearches(): RecentSearch[] {
  try {
    const stored = JSON.parse(localStorage.getItem(RECENT_SEARCHES) ?? '[]')
    return Array.isArray(stored) ? stored.filter(({ store }) => store === getStoreId()).slice(0, MOST) : []
  } catch {
    return []
  }
}

export function rememberSearch(entry: RecentSearch) {
  const others = readRecentSearches().filter(({ href }) => href !== entry.href)
  remember(RECENT_SEARCHES, JSON.stringify([{ ...entry, store: getStoreId() }, ...others].slice(0, MOST)))
}

export const forgetRecentSearches = () => localStorage.removeItem(RECENT_SEARCHES)
