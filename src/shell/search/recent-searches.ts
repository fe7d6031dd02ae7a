const KEY = 'quicksearch_recents'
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
    const stored = JSON.parse(localStorage.getItem(KEY) ?? '[]')
    return Array.isArray(stored) ? stored.slice(0, MOST) : []
  } catch {
    return []
  }
}

export function rememberSearch(entry: RecentSearch) {
  const others = readRecentSearches().filter(({ href }) => href !== entry.href)
  try {
    localStorage.setItem(KEY, JSON.stringify([entry, ...others].slice(0, MOST)))
  } catch {
    // The record opens all the same; only the list of recent ones stays as it was.
  }
}

/** The next person at this device must not see whom the last one looked up. */
export function forgetRecentSearches() {
  try {
    localStorage.removeItem(KEY)
  } catch {
    // Nothing can be stored here, so there is nothing to forget.
  }
}
