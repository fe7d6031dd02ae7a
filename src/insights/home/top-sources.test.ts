import { expect, test } from 'vitest'
import { topSources } from './top-sources'

test('a source that comes twice is one', () => {
  const sources = [
    { source: 'facebook', orders: 20 },
    { source: 'pos', orders: 30 },
    { source: 'facebook', orders: 10 },
    { source: 'bazaar', orders: 0 },
  ]
  expect(topSources(sources).map(({ label, orders, share }) => [label, orders, share])).toEqual([
    ['Facebook', 30, 50],
    ['POS', 30, 50],
    ['bazaar', 0, 0],
  ])
})
