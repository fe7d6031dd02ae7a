import { useQuery } from '@tanstack/react-query'
import { type List, type One, queryString, useChange, WALLET } from '@/data/query'
import { api, get } from '@/lib/api'

export type LocationType = 'district' | 'upazila' | 'area'

/** A node of the delivery location tree. A district's own `district` and `district_id` are itself. */
export interface Location {
  id: number
  name: string
  type: LocationType
  /** The full readable name, levels above included. */
  path: string
  district: string
  upazila: string | null
  district_id: number
  /** Null above upazila level. */
  upazila_id: number | null
}

const FIVE_MINUTES = 300_000

export const useLocationSearch = (text: string, type?: LocationType) =>
  useQuery({
    queryKey: ['locations', text, type ?? null],
    queryFn: () => get<List<Location>>(`/v1/delivery/locations${queryString({ q: text, type })}`),
    staleTime: FIVE_MINUTES,
  })

export const useLocationChildren = (parentId: number | null, type: LocationType) =>
  useQuery({
    queryKey: ['locations', 'children', parentId, type],
    queryFn: () => get<List<Location>>(`/v1/delivery/locations?parent_id=${parentId}&type=${type}`),
    enabled: parentId !== null,
    staleTime: FIVE_MINUTES,
  })

export const useAllDistricts = (enabled = true) =>
  useQuery({
    queryKey: ['locations', 'all-districts'],
    queryFn: () => api<List<Location>>('/v1/public/locations?type=district'),
    enabled,
    staleTime: Number.POSITIVE_INFINITY,
  })

/** The place that an address names, or null. The wallet pays for the search by AI. */
const matchLocationFromText = async (text: string, withAi = false) => {
  const path = withAi ? '/v1/delivery/match-location/ai' : '/v1/delivery/match-location'
  return (await get<One<Location | null>>(`${path}?${new URLSearchParams({ text })}`)).data
}

export const useMatchLocation = () =>
  useChange(
    ({ text, withAi = false }: { text: string; withAi?: boolean }) => matchLocationFromText(text, withAi),
    ({ withAi }) => (withAi ? [WALLET] : []),
  )
