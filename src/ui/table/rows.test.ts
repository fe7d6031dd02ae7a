import { expect, test } from 'vitest'
import type { Column } from './columns'
import { createSearch, groupStarts, isSameList, pageNumbers, sortItems, toItems, withinRanges } from './rows'

interface Product {
  id: number
  name: string
  price?: string | null
  created_at?: string | null
}

const columns: Column<Product>[] = [
  { accessorKey: 'name' },
  { accessorKey: 'price' },
  { id: 'drawn', cell: () => 'leather' },
]

const ids = (items: { id: unknown }[]) => items.map(({ id }) => id)

test.each([
  [1, 0, '1'],
  [4, 7, '1 2 3 4 5 6 7'],
  [1, 10, '1 2 … 10'],
  [3, 10, '1 2 3 4 … 10'],
  [4, 10, '1 … 3 4 5 … 10'],
  [5, 10, '1 … 4 5 6 … 10'],
  [8, 10, '1 … 7 8 9 10'],
  [10, 10, '1 … 9 10'],
])('page %i of %i shows the numbers %3$s', (current, count, shown) => {
  expect(
    pageNumbers(current, count)
      .map((number) => number ?? '…')
      .join(' '),
  ).toBe(shown)
})

test('the search looks for the typed text in every column with a value', () => {
  const products: Product[] = [
    { id: 1, name: 'Leather Wallet', price: '980.00' },
    // The letter য় as one sign; the search types it as two.
    { id: 2, name: 'রা\u09df সাহেবের শাড়ি', price: '6200.00' },
  ]
  const search = createSearch(toItems(products), columns)
  const found = (text: string) => ids(search(text))
  expect(found('  leATHer ')).toEqual([1])
  expect(found('রা\u09af\u09bc')).toEqual([2])
  expect(found('200')).toEqual([2])
  expect(found('wallet 980')).toEqual([])
  expect(found('')).toEqual([1, 2])
})

test('amounts sort as numbers, words with their numbers, and empty values come last', () => {
  const products: Product[] = [
    { id: 1, name: 'Shirt 10', price: '1250.00' },
    { id: 2, name: 'shirt 9', price: null },
    { id: 3, name: 'আম', price: '-5.00' },
    { id: 4, name: '', price: '980.50' },
  ]
  const sorted = (key: string | null) => ids(sortItems(toItems(products), columns, key))
  expect(sorted('price:asc')).toEqual([3, 4, 1, 2])
  expect(sorted('price:desc')).toEqual([1, 4, 3, 2])
  expect(sorted('name:asc')).toEqual([2, 1, 3, 4])
  expect(sorted(null)).toEqual([1, 2, 3, 4])
})

test('a range of days holds both of its ends, on the calendar of the shop', () => {
  const moment = (day: number, hour: number, minute = 0) => new Date(2026, 2, day, hour, minute, 59, 900).toISOString()
  const products = [moment(3, 23, 59), moment(4, 0), moment(5, 23, 59), moment(6, 0), null].map((created_at, id) => ({
    id,
    name: '',
    created_at,
  }))
  const within = (from?: string, to?: string) => ids(withinRanges(toItems(products), { created_at: { from, to } }))
  expect(within('2026-03-04', '2026-03-05')).toEqual([1, 2, 4])
  expect(within('2026-03-05')).toEqual([2, 3, 4])
  expect(within(undefined, '2026-03-03')).toEqual([0, 4])
  expect(within()).toEqual([0, 1, 2, 3, 4])
})

test('a list stays the same when only rows in view went', () => {
  const items = (...keys: number[]) => toItems(keys.map((id) => ({ id })))
  const before = items(1, 2, 3, 4)
  const same = (...keys: number[]) => isSameList(before, items(...keys), before.slice(2))
  expect(same(1, 2, 3, 4)).toBe(true)
  expect(same(1, 2, 4)).toBe(true)
  expect(same(2, 3, 4)).toBe(false)
  expect(same(1, 2, 3, 4, 5)).toBe(false)
})

test('a group ends where another key begins, even when its own comes back', () => {
  const rows = ['A', 'A', 'B', 'A'].map((name, id) => ({ id, name }))
  const groups = [...groupStarts(toItems(rows), ({ name }) => name)]
  expect(groups.map(([first, { key, rows }]) => [first, key, rows.length])).toEqual([
    ['0', 'A', 2],
    ['2', 'B', 1],
    ['3', 'A', 1],
  ])
})

test('a group that a page cuts off holds the rows of the other pages, too', () => {
  const items = toItems(['A', 'A', 'B', 'B', 'B'].map((name, id) => ({ id, name })))
  const groups = [...groupStarts(items.slice(1, 4), ({ name }) => name, items)]
  expect(groups.map(([first, { key, rows }]) => [first, key, rows.length])).toEqual([
    ['1', 'A', 2],
    ['2', 'B', 3],
  ])
})
