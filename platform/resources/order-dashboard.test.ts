/*
 * Checks that the dashboard's counts equal the totals of the lists behind them, and that the
 * committed value equals the order book of the accounting dashboard.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'

test('the figures of today are the counts of the lists that they lead to, and the books’ own', async () => {
  const { send } = platformClient()
  const { book, position } = (await send('GET /v1/sales/dashboard')).data
  const countOf = async (path: string) => (await send(`GET ${path}`)).meta.total
  // Each filter names several statuses at once; an order must match both filters to be waiting.
  const waiting = 'status=pending,processing,completed&fulfillment_status=unfulfilled,processing'
  expect(position.awaiting_dispatch).toBe(await countOf(`/v1/sales/orders?${waiting}`))
  expect(book.attention.duplicates).toBe(await countOf('/v1/sales/orders?possible_duplicate=1'))
  expect(book.attention.held).toBe(await countOf('/v1/fraud/pending'))
  const { order_book } = (await send('GET /v1/accounting/dashboard')).data.future_revenue
  expect(position.committed_value).toBe(order_book.total.value)
})
