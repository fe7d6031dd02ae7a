import { partialMatchKey, type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'

export interface PageMeta {
  current_page: number
  per_page: number
  last_page: number
  total: number
}

/** A list that the server pages. Some lists add counters to `meta`. */
export interface Paged<T, Counters = unknown> {
  data: T[]
  meta: PageMeta & Counters
}

export interface List<T> {
  data: T[]
}

export interface One<T> {
  data: T
}

/**
 * Writes a query string, "?" included, from every parameter that is set, in their order. Flags are written as "1" and
 * "0"; without any parameter the text is empty.
 */
export function fullQueryString(parameters: object) {
  const search = new URLSearchParams()
  for (const [name, value] of Object.entries(parameters)) {
    if (value == null || value === '') continue
    search.append(name, String(typeof value === 'boolean' ? Number(value) : value))
  }
  return search.size ? `?${search}` : ''
}

/** The same for filters, where 0, false and the status "all" mean nothing and are left out. */
export const queryString = (filters: object) =>
  fullQueryString(
    Object.fromEntries(
      Object.entries(filters).filter(([name, value]) => value && !(name === 'status' && value === 'all')),
    ),
  )

/** A change: one request and, after its success, the cached reads that it made stale, each named by a key prefix. */
export function useChange<Input = void, Answer = unknown>(
  change: (input: Input) => Promise<Answer>,
  stale: QueryKey[] | ((input: Input, answer: Answer) => QueryKey[]) = [],
) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: change,
    onSuccess: (answer, input) => {
      const prefixes = typeof stale === 'function' ? stale(input, answer) : stale
      // All at once: a read that lies under two of the prefixes loads only once.
      void cache.invalidateQueries({
        predicate: ({ queryKey }) => prefixes.some((prefix) => partialMatchKey(queryKey, prefix)),
      })
    },
  })
}
