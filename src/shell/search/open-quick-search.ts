export const OPEN_QUICK_SEARCH = 'quicksearch:open'

/** Opens the search from anywhere in the frame. */
export const openQuickSearch = () => window.dispatchEvent(new Event(OPEN_QUICK_SEARCH))
