import { searchable, searchFor } from '@/lib/search-match'
import type { DateRange } from '@/ui/date/days'
import { toText } from '@/ui/export/payload'
import { shopDay } from '@/ui/format'
import { type Column, columnId, columnValue, hasValue } from './columns'

export type RowId = string | number

/** A row of the table with its identity, by which it is selected and opened. */
export interface Item<Row> {
  key: string
  /** What bulk actions receive; absent when the record has none. */
  id: RowId | undefined
  row: Row
}

export const DATE_FIELDS = ['created_at', 'updated_at'] as const
export type DateField = (typeof DATE_FIELDS)[number]
export type DateRanges = Partial<Record<DateField, DateRange>>

const field = (row: unknown, name: string) => (row as Record<string, unknown>)[name]

export function toItems<Row>(rows: Row[], getRowId?: (row: Row, index: number) => RowId): Item<Row>[] {
  return rows.map((row, index) => {
    const id = getRowId ? getRowId(row, index) : (field(row, 'id') as RowId | undefined)
    return { key: String(id ?? `row ${index}`), id: id ?? undefined, row }
  })
}

/** What a search finds a value by: nobody types a flag. */
const searched = (value: unknown) => (typeof value === 'boolean' ? '' : searchable(toText(value)))

/** The search over all columns that have a value. Their texts are read once, at the first search. */
export function createSearch<Row>(items: Item<Row>[], columns: Column<Row>[]) {
  let texts: string[] | undefined
  return (typed: string) => {
    if (!typed.trim()) return items
    const isWanted = searchFor(typed)
    const valued = columns.filter(hasValue)
    texts ??= items.map(({ row }) => valued.map((column) => searched(columnValue(column, row))).join('\n'))
    return items.filter((_, index) => isWanted(texts?.[index] ?? ''))
  }
}

export const isOpenRange = (range?: DateRange) => !range?.from && !range?.to

/** Keeps the rows whose days lie in every range, on the shop's calendar. Rows without the date stay. */
export function withinRanges<Row>(items: Item<Row>[], ranges: DateRanges): Item<Row>[] {
  const names = DATE_FIELDS.filter((name) => !isOpenRange(ranges[name]))
  if (names.length === 0) return items
  return items.filter(({ row }) =>
    names.every((name) => {
      const { from, to } = ranges[name] ?? {}
      const day = shopDay(field(row, name) as string)
      return !day || ((!from || day >= from) && (!to || day <= to))
    }),
  )
}

const words = new Intl.Collator(undefined, { numeric: true })

/** Amounts arrive as texts, and must still sort as numbers. */
function sortValue(value: unknown): string | number {
  const text = toText(value).trim()
  const number = Number(text)
  return text === '' || Number.isNaN(number) ? text : number
}

/** Numbers come before words. */
function compare(a: string | number, b: string | number) {
  if (typeof a === 'number') return typeof b === 'number' ? a - b : -1
  return typeof b === 'number' ? 1 : words.compare(a, b)
}

/** Sorts by a key such as "price:desc". Rows without a value stay last in both directions. */
export function sortItems<Row>(items: Item<Row>[], columns: Column<Row>[], key: string | null): Item<Row>[] {
  const end = key?.lastIndexOf(':')
  const column = columns.find((one) => columnId(one) === key?.slice(0, end))
  if (!column) return items
  const direction = key?.endsWith(':desc') ? -1 : 1
  return items
    .map((item) => ({ item, value: sortValue(columnValue(column, item.row)) }))
    .sort((a, b) => {
      if (a.value === '' || b.value === '') return Number(a.value === '') - Number(b.value === '')
      return direction * compare(a.value, b.value)
    })
    .map(({ item }) => item)
}

/**
 * Whether a client list is still the one that its user is paging through: nothing came, and only rows that were in view
 * went. Any other change makes it a new list.
 */
export function isSameList<Row>(before: Item<Row>[], after: Item<Row>[], inView: Item<Row>[]) {
  const left = new Set(after.map(({ key }) => key))
  const gone = before.filter(({ key }) => !left.has(key))
  return before.length - gone.length === after.length && gone.every((item) => inView.includes(item))
}

export interface Group<Row> {
  key: string
  rows: Row[]
}

/**
 * The group that begins at each row in view: runs of equal keys, so a key that comes back begins another group. One that
 * goes on on other pages holds their rows, too, since its header adds them up.
 */
export function groupStarts<Row>(inView: Item<Row>[], groupBy: (row: Row) => string, all = inView) {
  const groups = new Map<string, Group<Row>>()
  let group: Group<Row> | undefined
  for (const { key, row } of all) {
    const groupKey = groupBy(row)
    if (group?.key !== groupKey) group = { key: groupKey, rows: [] }
    group.rows.push(row)
    groups.set(key, group)
  }
  const starts = new Map<string, Group<Row>>()
  let above: Group<Row> | undefined
  for (const { key } of inView) {
    const own = groups.get(key)
    if (own && own !== above) starts.set(key, own)
    above = own
  }
  return starts
}

/** The numbers of the page navigation, from 1; null is a gap. */
export function pageNumbers(current: number, count: number): (number | null)[] {
  if (count <= 7) return Array.from({ length: Math.max(1, count) }, (_, index) => index + 1)
  const from = Math.max(2, current - 1)
  const to = Math.min(count - 1, current + 1)
  const middle = Array.from({ length: to - from + 1 }, (_, index) => from + index)
  return [1, ...(from > 2 ? [null] : []), ...middle, ...(to < count - 1 ? [null] : []), count]
}
