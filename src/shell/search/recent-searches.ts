import { keyOfStore, RECENT_SEARCHES } from '@/lib/session'
import { remember } from '@/lib/storage'

const MOST = 6

/** A record that was opened from the search. */
export interface RecentSearch {
  title: string
  href: string
  subtitle: string
  icon: string
}

export function readRecentSearches(): RecentSearch[] {
  try {
    const stored = JSON.parse(localStorage.getItem(keyOfStore(RECENT_SEARCHES)) ?? '[]')
    return Array.isArray(stored) ? stored.slice(0, MOST) : []
  } catch {
    return []
  }
}

export function rememberSearch(entry: RecentSearch) {
  const others = readRecentSearches().filter(({ href }) => href !== entry.href)
  remember(keyOfStore(RECENT_SEARCHES), JSON.stringify([entry, ...others].slice(0, MOST)))
}

export const forgetRecentSearches = () => localStorage.removeItem(keyOfStore(RECENT_SEARCHES))
