import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { type Paged, queryString } from '@/data/query'
import { get } from '@/lib/api'

export interface ActivityEntry {
  id: number
  created_at: string
  /** Null for what the system did by itself. */
  user_name: string | null
  event: 'created' | 'updated' | 'deleted' | 'restored'
  subject_type: string
  subject_type_label: string
  subject_id: number
  /** Null for a record without a name. */
  subject_label: string | null
  changed_fields?: Record<string, { old: unknown; new: unknown }>
  ip: string | null
}

export interface ActivityFilters {
  search?: string
  user_id?: string
  event?: string
  subject_type?: string
  subject_id?: string
  from?: string
  to?: string
}

export interface ActivityFilterOptions {
  users: { value: string; label: string }[]
  types: { value: string; label: string }[]
}

export const useActivityLog = (page: number, perPage: number, filters: ActivityFilters = {}) =>
  useQuery({
    queryKey: ['activity-log', page, perPage, filters],
    queryFn: () => get<Paged<ActivityEntry>>(`/v1/activity${queryString({ page, per_page: perPage, ...filters })}`),
    placeholderData: keepPreviousData,
  })

export const useActivityFilterOptions = () =>
  useQuery({
    queryKey: ['activity-log-filters'],
    queryFn: () => get<ActivityFilterOptions>('/v1/activity/filters'),
    staleTime: 5 * 60_000,
  })
