import { type QueryKey, useMutation, useQueryClient } from '@tanstack/react-query'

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

type Value = string | number | boolean | null | undefined

/**
 * Writes a query string, "?" included, from parameters in their order. Empty values, 0, false and the status "all"
 * are left out, and true is written as "1"; without any parameter the text is empty.
 */
export function queryString(parameters: object) {
  const search = new URLSearchParams()
  for (const [name, value] of Object.entries(parameters) as [string, Value][]) {
    if (!value || (name === 'status' && value === 'all')) continue
    search.append(name, value === true ? '1' : String(value))
  }
  return search.size ? `?${search}` : ''
}

/** A change: one request and, after its success, the cached reads that it made stale, each named by a key prefix. */
export function useChange<Input = void, Answer = unknown>(
  change: (input: Input) => Promise<Answer>,
  stale: QueryKey[] | ((input: Input, answer: Answer) => QueryKey[]) = [],
) {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: change,
    onSuccess: (answer, input) => {
      for (const queryKey of typeof stale === 'function' ? stale(input, answer) : stale) {
        void cache.invalidateQueries({ queryKey })
      }
    },
  })
}
