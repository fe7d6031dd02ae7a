import { expect, test } from 'vitest'
import { createPlatform } from '../platform'
import { post, postCollection, postings, postRefund, postSale, reverseReference } from './books'

const method = { id: 1, label: 'Cash' }

test('a sale that is changed and then refunded leaves nothing behind', () => {
  const { world } = createPlatform()
  const shop = world.openShop()
  const balance = (account: 'cash' | 'accounts_receivable' | 'sales' | 'inventory') =>
    postings(shop)
      .all()
      .reduce((total, { lines }) => total + (lines[account] ?? 0), 0)

  postSale(shop, { reference: 'INV-1', amount: '1000.00', cost: 600 })
  postCollection(shop, { reference: 'INV-1', amount: 400, method })
  reverseReference(shop, 'INV-1')
  postSale(shop, { reference: 'INV-1', amount: 700, cost: 450 })
  expect([balance('sales'), balance('cash'), balance('accounts_receivable'), balance('inventory')]).toEqual([
    -700, 400, 300, -450,
  ])

  postRefund(shop, { reference: 'INV-1', amount: 400, method })
  expect([balance('sales'), balance('cash'), balance('accounts_receivable'), balance('inventory')]).toEqual([
    0, 0, 0, 0,
  ])
})

test('a posting whose sides differ is refused', () => {
  const shop = createPlatform().world.openShop()
  expect(() => post(shop, { type: 'income', event: 'sale', lines: { cash: 100, sales: -99 } })).toThrow()
  expect(postings(shop).all()).toEqual([])
})
