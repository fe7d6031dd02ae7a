import { expect, test } from 'vitest'
import { postCancellation, postPayment, postRefund, postSale } from '../engines/books/book-events'
import { postedIn, resultOf } from '../engines/books/book-figures'
import { createPlatform } from '../platform'
import { entryFor, post, postings } from './books'

test('a corrected sale changes its own day, and a cancelled one the day on which it is cancelled', () => {
  const { world } = createPlatform()
  const shop = world.openShop()
  const method = { id: 1, label: 'Cash' }
  const entry = entryFor(shop, 'income', 'INV-1')
  const days = ['2026-05-01', '2026-05-02', '2026-05-03', '2026-05-04']
  const on = (day: string) => world.clock.freeze(`${day}T06:00:00Z`)

  on(days[0])
  postSale(shop, entry, { amount: '1000.00', cost: 600 })
  on(days[1])
  postPayment(shop, entry, { amount: 400, method })
  on(days[2])
  postSale(shop, entry, { amount: 700, cost: 450 })
  const results = () => days.map((day) => resultOf(postedIn(shop, day, day)).net)
  expect(results()).toEqual([250, 0, 0, 0])

  on(days[3])
  postCancellation(shop, entry)
  postRefund(shop, entry, { amount: 400, method })
  expect(results()).toEqual([250, 0, 0, -250])
  const accounts = new Set(
    postings(shop)
      .all()
      .flatMap(({ lines }) => Object.keys(lines) as (keyof typeof lines)[]),
  )
  for (const account of accounts) {
    const balance = postings(shop)
      .all()
      .reduce((total, { lines }) => total + (lines[account] ?? 0), 0)
    expect([account, balance]).toEqual([account, 0])
  }
})

test('a posting whose sides differ is refused', () => {
  const shop = createPlatform().world.openShop()
  expect(() => post(shop, { type: 'income', event: 'sale', lines: { cash: 100, sales: -99 } })).toThrow()
  expect(postings(shop).all()).toEqual([])
})
