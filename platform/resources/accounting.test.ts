import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { addDays } from '../core/clock'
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

  expect(income).toMatchObject({ can_edit: false, can_delete: false })
  expect((await send(`DELETE /v1/accounting/incomes/${income.id}`)).status).toBe(422)
  const [claim] = (await send('GET /v1/accounting/manual-claims?status=pending')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  expect((await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)).status).toBe(422)
  const corrected = { ...body, party_id: party.id, category_id: undefined, total: 900 }
  const { data: changed } = await send(`PATCH /v1/accounting/incomes/${income.id}`, corrected)
  expect(changed).toMatchObject({ total: '900.00', paid: '500.00', due: '400.00', category: null })
  expect((await send('GET /v1/accounting/parties')).data).toMatchObject([{ name: 'Rina', due: '400.00', owe: '0.00' }])

  await send(`DELETE /v1/accounting/incomes/${income.id}`)
  expect((await send('GET /v1/accounting/incomes')).data).toEqual([])
  expect((await send('GET /v1/accounting/cashbook')).data.cards.total_balance).toBe('0.00')
  expect(postings(shop).all().length).toBeGreaterThan(4)
})

test('dues of orders and purchases are paid through their own records, and payments by hand never beyond the due', async () => {
  const { send } = platformClient()
  const { data: buyer } = await send('POST /v1/customers', { name: 'Nadia Islam' })
  const methods = (await send('GET /v1/accounting/payment-methods')).data
  const [cash, bank] = ['cash', 'manual'].map((type) => methods.find((one: { type: string }) => one.type === type))
  await send('POST /v1/sales/orders/bulk', { rows: [{ fulfillment_type: 'pickup', product: 'TOW-BTH', quantity: 2 }] })
  const [{ id }] = (await send('GET /v1/sales/orders?per_page=1')).data
  await send(`PUT /v1/sales/orders/${id}`, { customer_id: buyer.id })
  const dueOf = async (path: string) => (await send(`GET ${path}/${id}`)).data.due

  for (const amount of [600, 600]) {
    await send(`POST /v1/sales/orders/${id}/payments`, { payment_method_id: bank.id, amount })
  }
  const [second, first] = (await send('GET /v1/accounting/manual-claims')).data
  const approve = async (claim: { id: number }) =>
    (await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)).status
  expect([await approve(first), await approve(second)]).toEqual([200, 422])
  expect(await dueOf('/v1/sales/orders')).toBe('360.00')

  const parties = (await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=200')).data
  const party = parties.find((one: { name: string }) => one.name === 'Nadia Islam')
  expect(party.due).toBe('360.00')
  const body = { direction: 'in', amount: 400, payment_method_id: cash.id }
  await send(`POST /v1/accounting/parties/${party.id}/settle`, body)
  expect(await dueOf('/v1/sales/orders')).toBe('0.00')

  const { data: expenses } = await send('GET /v1/accounting/expenses?search=PO-&per_page=100')
  const bill = expenses.find((one: { due: string }) => Number(one.due) > 1000)
  const purchase = `GET /v1/purchasing/purchase-orders/${bill.reference_number.slice(3)}`
  const before = (await send(purchase)).data.due
  const splits = [{ payment_method_id: cash.id, amount: 1000 }]
  await send(`POST /v1/accounting/expenses/${bill.id}/payments`, { splits })
  expect(number((await send(purchase)).data.due)).toBe(number(before) - 100_000)
})

test('a correction leaves the days alone that it does not concern, and a note posts nothing', async () => {
  const { send, shop, world } = platformClient({ store: 2 })
  const [category] = (await send('GET /v1/accounting/categories?kind=expense')).data
  const { data: party } = await send('POST /v1/accounting/parties', { name: 'House owner', type: 'other' })
  const [cash] = (await send('GET /v1/accounting/payment-methods?context=expense')).data
  const splits = (...amounts: number[]) => amounts.map((amount) => ({ payment_method_id: cash.id, amount }))
  const rent = { category_id: category.id, total: 3000, splits: splits(1000), party_id: party.id }
  const { data: entry } = await send('POST /v1/accounting/expenses', rent)
  const path = `/v1/accounting/expenses/${entry.id}`
  world.clock.advance(86_400_000)
  await send(`POST ${path}/payments`, { splits: splits(500) })
  world.clock.advance(86_400_000)

  const perDay = async () => {
    const { ledger } = (await send('GET /v1/accounting/cashbook')).data
    const { charts } = (await send('GET /v1/accounting/dashboard')).data
    const paid = ledger.map((row: { date: string; amount: string }) => [row.date.slice(-2), Number(row.amount)])
    return { paid, billed: charts.trend.series.expense.slice(-3) }
  }
  const days = [2, 1].map((ago) => addDays(shop.today(), -ago).slice(-2))
  const count = postings(shop).all().length
  await send(`PATCH ${path}`, { ...rent, splits: splits(1000, 500), note: 'Shop rent' })
  expect(postings(shop).all()).toHaveLength(count)
  await send(`PATCH ${path}`, { ...rent, total: 3200, splits: splits(1000, 700) })
  expect(await perDay()).toEqual({
    paid: [
      [days[1], 700],
      [days[0], 1000],
    ],
    billed: [3200, 0, 0],
  })
  await send(`DELETE ${path}`)
  expect(await perDay()).toEqual({ paid: [], billed: [0, 0, 0] })
})

test('an income whose payment waits counts together with it', async () => {
  const { send } = platformClient({ store: 2 })
  const [category] = (await send('GET /v1/accounting/categories?kind=income')).data
  const { data: bank } = await send('POST /v1/accounting/payment-methods', { type: 'manual', label: 'Bank' })
  const splits = [{ payment_method_id: bank.id, amount: 900 }]
  const { data } = await send('POST /v1/accounting/incomes', { category_id: category.id, total: 900, splits })
  expect(data).toMatchObject({ total: '900.00', paid: '0.00', status: 'pending' })
  const counted = async () => {
    const { total_income, receivable } = (await send('GET /v1/accounting/summary?scope=income')).data
    return [total_income, receivable, (await send('GET /v1/accounting/cashbook')).data.cards.today_profit]
  }
  expect(await counted()).toEqual(['0.00', '0.00', '0.00'])
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)
  expect(await counted()).toEqual(['900.00', '0.00', '900.00'])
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
  expect([(await pay()).status, (await pay()).status]).toEqual([303, 303])
  expect(number((await send(`GET /v1/sales/orders/${open.id}`)).meta.due)).toBe(number(open.due) - 10_000)
  expect((await send(`POST /v1/accounting/payment-links/${data.id}/cancel`)).status).toBe(422)
})

test('a correction never undoes a payment that came in meanwhile', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: party } = await send('POST /v1/accounting/parties', { name: 'Rina', type: 'customer' })
  const sale = { total: 1000, splits: [], party_id: party.id }
  const { data: income } = await send('POST /v1/accounting/incomes', sale)
  const [cash] = (await send('GET /v1/accounting/payment-methods?context=income')).data
  await send(`POST /v1/accounting/incomes/${income.id}/payments`, {
    splits: [{ payment_method_id: cash.id, amount: 100 }],
  })
  const correct = { ...sale, note: 'Curtains', paid_before: 0 }
  expect((await send(`PATCH /v1/accounting/incomes/${income.id}`, correct)).status).toBe(409)
  expect((await send('GET /v1/accounting/incomes')).data[0]).toMatchObject({ paid: '100.00', note: null })
})

test('an advance that is paid back leaves nothing open on either side', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: party } = await send('POST /v1/accounting/parties', { name: 'Rina', type: 'customer' })
  const settle = (direction: string, amount: number) =>
    send(`POST /v1/accounting/parties/${party.id}/settle`, { direction, amount })
  const open = async () => {
    const [{ due, owe }] = (await send('GET /v1/accounting/parties')).data
    return [due, owe]
  }
  await settle('in', 500)
  expect(await open()).toEqual(['0.00', '500.00'])
  await settle('out', 700)
  expect(await open()).toEqual(['200.00', '0.00'])
  await settle('in', 200)
  expect(await open()).toEqual(['0.00', '0.00'])
})

test('the cash book offers to correct what was typed, whole, and names what else moved money', async () => {
  const { send } = platformClient()
  const { ledger } = (await send('GET /v1/accounting/cashbook')).data
  for (const { entry, reference_number } of ledger) expect(entry === null || reference_number === null).toBe(true)
  const references = ledger.map((row: { reference_number: string | null }) => row.reference_number)
  expect(references).toEqual(expect.arrayContaining(['OPENING', expect.stringMatching(/^PO-/), null]))

  const { data: typed } = await send('GET /v1/accounting/incomes?search=Tailoring')
  const rows = ledger.filter((row: { note: string }) => row.note === typed[0].note)
  expect(rows[0].entry).toMatchObject({ id: typed[0].id, date: typed[0].received_on, total: typed[0].total })
  expect(rows[0].splits).toEqual(typed[0].splits)
})
