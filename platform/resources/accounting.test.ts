import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { postings } from '../engines/books'

const number = (value: string) => Math.round(Number(value) * 100)

test('the books of the demo shop hold together', async () => {
  const { shop, send } = platformClient()
  for (const { lines } of postings(shop).all()) {
    const total = Object.values(lines).reduce((rest, amount) => rest + Math.round(amount * 100), 0)
    expect(total, JSON.stringify(lines)).toBe(0)
  }
  const { cards, ledger } = (await send('GET /v1/accounting/cashbook')).data
  const opening = ledger.find((row: { event: string }) => row.event === 'capital')
  expect(number(cards.total_balance)).toBe(
    number(opening.amount) + number(cards.total_cash_in) - number(cards.total_cash_out),
  )
  expect(number(cards.net_working_capital)).toBe(
    number(cards.total_balance) +
      number(cards.total_receivable) +
      number(cards.inventory_value) -
      number(cards.total_payable),
  )
  const { position } = (await send('GET /v1/accounting/dashboard')).data
  for (const name of Object.keys(position)) expect(position[name]).toBe(cards[name])
  const { data: entries } = await send('GET /v1/accounting/log')
  for (const entry of entries) expect(number(entry.total)).toBe(number(entry.paid) + number(entry.due))
  expect(new Set(entries.map((entry: { status: string }) => entry.status)).size).toBe(3)
})

test('an income is corrected by reversal, and a payment by hand counts once it is approved', async () => {
  const { shop, send } = platformClient({ store: 2 })
  const [category] = (await send('GET /v1/accounting/categories?kind=income')).data
  const { data: party } = await send('POST /v1/accounting/parties', { name: 'Rina', type: 'customer' })
  const { data: bank } = await send('POST /v1/accounting/payment-methods', { type: 'manual', label: 'Bank' })
  const [cash] = (await send('GET /v1/accounting/payment-methods?context=expense')).data
  const splits = [
    { payment_method_id: cash.id, amount: 200 },
    { payment_method_id: bank.id, amount: 300 },
  ]
  const body = { category_id: category.id, total: 1000, splits }
  expect((await send('POST /v1/accounting/incomes', body)).errors.party_id).toHaveLength(1)
  const { data: income } = await send('POST /v1/accounting/incomes', { ...body, party_id: party.id })
  expect(income).toMatchObject({ total: '1000.00', paid: '200.00', due: '800.00', status: 'partial' })

  const [claim] = (await send('GET /v1/accounting/manual-claims?status=pending')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  expect((await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)).status).toBe(422)
  const { data: changed } = await send(`PATCH /v1/accounting/incomes/${income.id}`, { total: 900 })
  expect(changed).toMatchObject({ total: '900.00', paid: '500.00', due: '400.00' })
  expect((await send('GET /v1/accounting/parties')).data).toMatchObject([{ name: 'Rina', due: '400.00', owe: '0.00' }])

  await send(`DELETE /v1/accounting/incomes/${income.id}`)
  expect((await send('GET /v1/accounting/incomes')).data).toEqual([])
  expect((await send('GET /v1/accounting/cashbook')).data.cards.total_balance).toBe('0.00')
  expect(postings(shop).all().length).toBeGreaterThan(4)
})

test('a customer pays an order by its link, once', async () => {
  const { platform, send } = platformClient()
  const open = (await send('GET /v1/sales/orders?status=pending')).data.find(
    (one: { due: string }) => Number(one.due) > 100,
  )
  const link = { payable_type: 'order', payable_id: open.id, amount: 100 }
  const { data } = await send('POST /v1/accounting/payment-links', link)
  const methods = (await send('GET /v1/accounting/payment-methods?context=payment_link')).data
  const gateway = methods.find((one: { type: string }) => one.type === 'gateway')
  const pay = () => platform.fetch(new Request(`${data.public_url}?method=${gateway.id}`, { method: 'POST' }))
  expect([(await pay()).status, (await pay()).status]).toEqual([303, 422])
  expect(number((await send(`GET /v1/sales/orders/${open.id}`)).meta.due)).toBe(number(open.due) - 10_000)
  expect((await send(`POST /v1/accounting/payment-links/${data.id}/cancel`)).status).toBe(422)
})
