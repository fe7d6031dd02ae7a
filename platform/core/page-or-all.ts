import { paged, Query } from './query'

const ALL = new Query(new URLSearchParams({ per_page: '10000' }))

/** One page where a page is asked for, else everything: pickers read a list once, and whole. */
export const pageOrAll = <T, Counters extends object>(rows: T[], query: Query, counters?: Counters) =>
  paged(rows, query.number('per_page') || query.number('page') ? query : ALL, counters)
