import type { PageMeta } from '@/data/query'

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

/** True when any of the values holds the searched text, whatever its case; without a text everything matches. */
export function matches(search: string | undefined, ...values: unknown[]) {
  const wanted = search?.toLowerCase()
  return !wanted || values.some((value) => value != null && String(value).toLowerCase().includes(wanted))
}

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
