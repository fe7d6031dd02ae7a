import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { withoutSign } from '@/data/orders/order-number'
import { type List, queryString } from '@/data/query'
import { get } from '@/lib/api'

/** A kind of record in which the search can look alone. */
export interface SearchSource {
  key: string
  label: string
}

export interface SearchHit {
  id: number
  title: string
  subtitle: string
  image?: string
  amount: string | null
  meta: string
  /** A status code. */
  badge?: string
  /** The page that shows the record. */
  href: string
}

export interface SearchGroup {
  key: string
  label: string
  /** The name of its icon. */
  icon: string
  hits: SearchHit[]
}

export const useSearchSources = () =>
  useQuery({
    queryKey: ['search-sources'],
    queryFn: () => get<List<SearchSource>>('/v1/search/sources'),
    staleTime: 600_000,
  })

/** Looks for a text everywhere, or in one source. The last answer stays until the next one has come. */
export const useGlobalSearch = (q: string, types: string) =>
  useQuery({
    queryKey: ['global-search', q, types],
    queryFn: () => get<{ groups: SearchGroup[] }>(`/v1/search${queryString({ q: withoutSign(q), types })}`),
    enabled: q !== '',
    staleTime: 30_000,
    placeholderData: keepPreviousData,
  })
