import { useCallback, useSyncExternalStore } from 'react'

const lists = new Map<string, MediaQueryList>()

/** One list for each query: making one costs more than all else that a small component does. */
function listOf(query: string) {
  const list = lists.get(query) ?? window.matchMedia(query)
  lists.set(query, list)
  return list
}

const answers = new Map<string, boolean>()

/** While a page prints, queries tell of the paper; the page on screen stays as it is, or it would be built anew. */
function answerOf(query: string) {
  const known = answers.get(query)
  if (known !== undefined && listOf('print').matches) return known
  const { matches } = listOf(query)
  answers.set(query, matches)
  return matches
}

/** True while the media query matches. Pages rendered ahead of time count as wide. */
export function useMediaQuery(query: string) {
  const subscribe = useCallback(
    (changed: () => void) => {
      const asked = [listOf(query), listOf('print')]
      for (const list of asked) list.addEventListener('change', changed)
      return () => {
        for (const list of asked) list.removeEventListener('change', changed)
      }
    },
    [query],
  )
  return useSyncExternalStore(
    subscribe,
    () => answerOf(query),
    () => false,
  )
}

/** As `max-md` in class names, both of which grow with the text size that is set in the browser. */
export const useIsMobile = () => useMediaQuery('not all and (min-width: 48rem)')
