import type { PageMeta } from '@/data/query'
import { searchable, searchFor } from '@/lib/search-match'

/** The parameters of a read. An empty one counts as absent. */
export class Query {
  constructor(private readonly parameters: URLSearchParams) {}

  text = (name: string) => this.parameters.get(name)?.trim() || undefined
  number = (name: string) => (this.text(name) === undefined ? undefined : Number(this.text(name)))
  flag = (name: string) => this.text(name) === '1' || this.text(name) === 'true'
  /** Several values in one parameter, joined by ",". */
  list = (name: string) => this.text(name)?.split(',').filter(Boolean) ?? []
  ids = (name: string) => this.list(name).map(Number)
}

/**
 * True when any of the values holds what was typed, as the dashboard's own searches read it: a phone number or amount in
 * any form, words in any order. Without a text everything matches.
 */
export const matches = (search: string | undefined, ...values: unknown[]) =>
  !search || searchFor(search)(values.map((value) => searchable(String(value ?? ''))).join('\n'))

/** For `sort`: what was made last comes first. */
export const latestFirst = (a: { created_at: string }, b: { created_at: string }) =>
  b.created_at.localeCompare(a.created_at)

/** True when a calendar day lies in the asked range, both ends included. */
export const within = (day: string, from?: string, to?: string) => (!from || day >= from) && (!to || day <= to)

/** One page of a list, in the form in which every paged list is answered. */
export function paged<T, Counters extends object>(rows: T[], query: Query, counters?: Counters) {
  const perPage = query.number('per_page') || 20
  const page = query.number('page') || 1
  const meta: PageMeta = {
    current_page: page,
    per_page: perPage,
    last_page: Math.max(1, Math.ceil(rows.length / perPage)),
    total: rows.length,
  }
  return { data: rows.slice((page - 1) * perPage, page * perPage), meta: { ...meta, ...counters } }
}
