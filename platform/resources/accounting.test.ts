import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { Party } from '@/data/books/parties'
import { addDays } from '../core/clock'
import { roles } from '../core/rights'
import { postings } from '../records/books'
import { claims } from '../records/claims'
import { orders } from '../records/orders'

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

test('dues of orders and purchases are paid through their own records, and what was paid twice is owed back', async () => {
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
  const { data: link } = await send('POST /v1/accounting/payment-links', {
    payable_type: 'order',
    payable_id: id,
    amount: 960,
  })
  expect(await send(`POST /v1/accounting/payment-links/${link.id}/mark-paid`, {})).toMatchObject({
    message: 'A payment for this awaits approval.',
  })
  expect((await send(`GET /v1/accounting/incomes?search=${link.payable.label}`)).data).toMatchObject([
    { due: '960.00', awaits_approval: true },
  ])
  const [second, first] = (await send('GET /v1/accounting/manual-claims')).data
  const approve = async (claim: { id: number }) =>
    (await send(`POST /v1/accounting/manual-claims/${claim.id}/approve`)).status
  expect(await approve(first)).toBe(200)
  expect(await dueOf('/v1/sales/orders')).toBe('360.00')
  expect(await approve(second)).toBe(200)

  const parties = (await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=200')).data
  const party = parties.find((one: { name: string }) => one.name === 'Nadia Islam')
  expect(party).toMatchObject({ due: '0.00', owe: '240.00' })
  const body = { direction: 'out', amount: 240, payment_method_id: cash.id }
  await send(`POST /v1/accounting/parties/${party.party_id}/settle`, body)
  expect((await send(`GET /v1/sales/orders/${id}`)).data).toMatchObject({ paid: '960.00', due: '0.00' })

  const { data: expenses } = await send('GET /v1/accounting/expenses?search=PO-&per_page=100')
  const bill = expenses.find((one: { due: string }) => Number(one.due) > 1000)
  const purchase = `GET /v1/purchasing/purchase-orders/${bill.reference_number.slice(3)}`
  const before = (await send(purchase)).data.due
  const pay = (payment_method_id: number, amount: number) =>
    send(`POST /v1/accounting/expenses/${bill.id}/payments`, { splits: [{ payment_method_id, amount }] })
  await pay(cash.id, 1000)
  expect(number((await send(purchase)).data.due)).toBe(number(before) - 100_000)

  const rest = Number(bill.due) - 1000
  for (const _ of [1, 2]) await pay(bank.id, rest)
  const [again, once] = (await send('GET /v1/accounting/manual-claims')).data
  const owe = async () =>
    (await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=200')).data.find(
      (one: { party_id: number }) => one.party_id === bill.party.id,
    ).owe
  const owed = Number(await owe())
  // What is paid twice pays for the supplier's next bills.
  expect([await approve(once), await approve(again)]).toEqual([200, 200])
  expect(owed - Number(await owe())).toBe(2 * rest)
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

/** A new shop with cash and a bank account, and a day on which an expense was paid by both. */
async function paidTwoWays({ total = 500, party = false } = {}) {
  const client = platformClient({ store: 2 })
  const { send, shop, world } = client
  const { data: bank } = await send('POST /v1/accounting/payment-methods', { type: 'manual', label: 'Bank' })
  const [cash] = (await send('GET /v1/accounting/payment-methods?context=expense')).data
  const { data: owner } = await send('POST /v1/accounting/parties', { name: 'House owner', type: 'other' })
  const party_id = party ? owner.id : undefined
  const splits = (byCash: number, byBank: number, more = {}) => [
    { payment_method_id: cash.id, amount: byCash },
    { payment_method_id: bank.id, amount: byBank, ...more },
  ]
  const body = { total, splits: splits(200, 300, { transaction_ref: 'TRX-1' }), party_id }
  const { data } = await send('POST /v1/accounting/expenses', body)
  const review = async (verdict: 'approve' | 'reject') => {
    const [claim] = (await send('GET /v1/accounting/manual-claims')).data
    return (await send(`POST /v1/accounting/manual-claims/${claim.id}/${verdict}`)).status
  }
  const path = `/v1/accounting/expenses/${data.id}`
  const entry = async () => (await send('GET /v1/accounting/expenses')).data[0]
  /** What went out on each day, and what each day cost, the first day first. */
  const days = async () => {
    const { ledger } = (await send('GET /v1/accounting/cashbook')).data
    const { charts } = (await send('GET /v1/accounting/dashboard')).data
    const out = (day: string) =>
      ledger
        .filter((row: { date: string }) => row.date === day)
        .reduce((all: number, row: { amount: string }) => all + Number(row.amount), 0)
    return [2, 1, 0].map((ago) => [out(addDays(shop.today(), -ago)), charts.trend.series.expense.at(-1 - ago)])
  }
  const nextDay = () => world.clock.advance(86_400_000)
  return { ...client, party_id, splits, review, path, entry, days, nextDay }
}

test('a corrected payment by hand leaves the books alone until it is approved, and then takes its old day', async () => {
  const { send, party_id, splits, review, path, entry, days, nextDay } = await paidTwoWays({ party: true })
  await review('approve')
  nextDay()
  nextDay()
  const before = await days()
  expect(before).toEqual([
    [500, 500],
    [0, 0],
    [0, 0],
  ])
  const correct = (byBank: number) =>
    send(`PATCH ${path}`, { total: 700, splits: splits(200, byBank), party_id, note: 'Rent' })

  expect((await correct(450)).data).toMatchObject({ total: '500.00', paid: '500.00', awaits_approval: true })
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  expect(claim).toMatchObject({ amount: '450.00', transaction_ref: 'TRX-1' })
  expect(await days()).toEqual(before)
  await review('reject')
  expect(await days()).toEqual(before)
  expect(await entry()).toMatchObject({ total: '500.00', status: 'paid', note: null, can_edit: true })

  await correct(450)
  await review('approve')
  expect(await days()).toEqual([
    [650, 700],
    [0, 0],
    [0, 0],
  ])
  expect(await entry()).toMatchObject({ total: '700.00', due: '50.00', note: 'Rent' })
  expect((await send('GET /v1/accounting/expenses?search=TRX-1')).data).toHaveLength(1)
})

test('one refusal drops a correction with all its payments, and what was paid meanwhile stays', async () => {
  const { send, party_id, splits, review, path, entry, shop } = await paidTwoWays({ total: 900, party: true })
  await review('approve')
  const [cash, bank] = splits(200, 350)
  const correction = { total: 900, splits: [cash, bank, { ...bank, amount: 250 }], party_id }
  await send(`PATCH ${path}`, correction)
  await review('approve')
  expect(await entry()).toMatchObject({ paid: '500.00', awaits_approval: true })
  await review('reject')
  expect(claims(shop).where((claim) => claim.status === 'rejected')).toHaveLength(2)
  expect(await entry()).toMatchObject({ paid: '500.00', awaits_approval: false })

  await send(`PATCH ${path}`, { ...correction, splits: [cash, bank] })
  await send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'out', amount: 400 })
  expect(await review('approve')).toBe(422)
  expect(await entry()).toMatchObject({ paid: '900.00', due: '0.00' })
  await review('reject')
  expect(await entry()).toMatchObject({ paid: '900.00', splits: [{}, {}, { amount: '400.00' }] })
})

test('an expense without a party keeps its total though a part was refused, which nobody then owes', async () => {
  const { send, review, path, entry, days, nextDay } = await paidTwoWays()
  nextDay()
  expect(await entry()).toMatchObject({ total: '500.00', paid: '200.00', due: '0.00', awaits_approval: true })
  await review('reject')
  expect(await entry()).toMatchObject({
    total: '500.00',
    paid: '200.00',
    due: '0.00',
    status: 'partial',
    can_edit: true,
  })
  const [{ payment_method_id }] = (await entry()).splits
  const correction = { total: 500, splits: [{ payment_method_id, amount: 200 }], note: 'Electricity' }
  expect((await send(`PATCH ${path}`, { ...correction, total: 501 })).errors.party_id).toHaveLength(1)
  expect((await send(`PATCH ${path}`, correction)).data).toMatchObject({
    total: '500.00',
    due: '0.00',
    note: 'Electricity',
  })
  expect((await send('GET /v1/accounting/summary?scope=expense')).data).toMatchObject({ payable: '0.00' })
  expect((await days())[1]).toEqual([200, 200])
  await send(`DELETE ${path}`)
  expect([await entry(), (await days())[1]]).toEqual([undefined, [0, 0]])
})

test('an expense without a party counts on its own day, and its payment on the day of its approval', async () => {
  const { review, days, nextDay } = await paidTwoWays()
  nextDay()
  await review('approve')
  expect(await days()).toEqual([
    [0, 0],
    [200, 500],
    [300, 0],
  ])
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
  const pay = () =>
    platform.fetch(new Request(`${data.public_url}?method=${gateway.id}&amount=100.00`, { method: 'POST' }))
  expect([(await pay()).status, (await pay()).status]).toEqual([303, 303])
  expect(number((await send(`GET /v1/sales/orders/${open.id}`)).meta.due)).toBe(number(open.due) - 10_000)
  expect((await send(`POST /v1/accounting/payment-links/${data.id}/cancel`)).status).toBe(422)
})

test('links keep what they were for once it is gone, are closed with it, and ask for no more than is due', async () => {
  const { platform, send, shop } = platformClient()
  const { data: methods } = await send('GET /v1/accounting/payment-methods')
  const [cash, bank, gateway] = ['cash', 'manual', 'gateway'].map((type) =>
    methods.find((one: { type: string }) => one.type === type),
  )
  const { data: party } = await send('POST /v1/accounting/parties', { name: 'Rina', type: 'customer' })
  const sale = { total: 1000, splits: [], party_id: party.id, note: 'Curtains' }
  const { data: typed } = await send('POST /v1/accounting/incomes', sale)
  const order = orders(shop).first((one) => one.status === 'pending' && Number(one.total) > 100)
  const { data: incomes } = await send(`GET /v1/accounting/incomes?search=${order?.order_number}`)
  const link = async (payable_id: number) =>
    (await send('POST /v1/accounting/payment-links', { payable_type: 'income', payable_id, amount: 900 })).data
  const [first, second, third] = [await link(typed.id), await link(typed.id), await link(incomes[0].id)]

  await send(`POST /v1/accounting/incomes/${typed.id}/payments`, {
    splits: [{ payment_method_id: cash.id, amount: 400 }],
  })
  expect(await (await platform.fetch(new Request(first.public_url))).text()).toContain('৳600.00 for Curtains')
  const { outstanding } = await send('GET /v1/accounting/payment-links/summary?search=Curtains')
  expect(outstanding).toBe('600.00')
  const transfer = { splits: [{ payment_method_id: bank.id, amount: 600 }] }
  await send(`POST /v1/accounting/incomes/${typed.id}/payments`, transfer)
  expect(await (await platform.fetch(new Request(first.public_url))).text()).toContain('is checking your payment')
  const [claim] = (await send('GET /v1/accounting/manual-claims')).data
  await send(`POST /v1/accounting/manual-claims/${claim.id}/reject`)
  await platform.fetch(new Request(`${first.public_url}?method=${gateway.id}&amount=600.00`, { method: 'POST' }))
  expect((await send('GET /v1/accounting/incomes?search=Curtains')).data).toMatchObject([{ paid: '1000.00' }])

  // What waits with the order is not asked for by the link of its income either.
  const { due } = (await send(`GET /v1/sales/orders/${order?.id}`)).meta
  const byBank = { payment_method_id: bank.id, amount: due }
  expect((await send(`POST /v1/sales/orders/${order?.id}/payments`, byBank)).status).toBe(200)
  expect(await (await platform.fetch(new Request(third.public_url))).text()).toContain('is checking your payment')

  await send(`DELETE /v1/accounting/incomes/${typed.id}`)
  await send(`POST /v1/sales/orders/${order?.id}/cancel`, {})
  const { data: links } = await send('GET /v1/accounting/payment-links?per_page=3')
  expect(links).toMatchObject([
    { id: third.id, status: 'cancelled', payable: { label: order?.order_number, total: order?.total } },
    { id: second.id, status: 'cancelled', payable: { label: 'Curtains', total: '1000.00' } },
    { id: first.id, status: 'paid', amount: '600.00' },
  ])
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

test('whoever has every right on the books settles parties and couriers without any other', async () => {
  const { shop, send, world } = platformClient({ as: 'sumon@demo.test' })
  const permissions = ['view', 'create', 'update', 'delete'].map((action) => `accounting.${action}`)
  roles(shop).add({ key: 'bookkeeper', label: 'Bookkeeper', permissions, is_custom: true, is_active: true })
  const user = world.users.first((one) => one.email === 'sumon@demo.test')
  Object.assign(shop.members.first((one) => one.user_id === user?.id) ?? {}, { role: 'bookkeeper' })
  const statusOf = async (line: string, body?: object) => (await send(line, body)).status
  expect(await statusOf('GET /v1/accounting/payment-methods')).toBe(200)
  expect(await statusOf('GET /v1/accounting/payment-methods?all=1')).toBe(403)
  expect(await statusOf('GET /v1/delivery/settlements')).toBe(200)
  expect(await statusOf('POST /v1/delivery/settlements', { consignment_ids: [] })).toBe(200)
  expect(await statusOf('GET /v1/delivery/couriers')).toBe(403)
})

test('parties go by their present names, new ones first, and a deleted one keeps its entries', async () => {
  const { send } = platformClient()
  const browse = async () =>
    (await send('GET /v1/accounting/parties?include_customers_suppliers=1&per_page=200')).data as Party[]
  const { data: buyer } = await send('POST /v1/customers', { name: 'Nadia Islam' })
  await browse()
  await send(`PUT /v1/customers/${buyer.id}`, { name: 'Nadia Rahman' })
  const { data: party } = await send('POST /v1/accounting/parties', { name: 'Van driver', type: 'other' })
  const all = await browse()
  const names = all.map(({ name }) => name)
  expect(names).toContain('Nadia Rahman')
  expect(names.indexOf('Van driver')).toBe(all.filter(({ due, owe }) => Number(due) + Number(owe) > 0).length)

  const [cash] = (await send('GET /v1/accounting/payment-methods?context=expense')).data
  const splits = [{ payment_method_id: cash.id, amount: 80 }]
  await send('POST /v1/accounting/expenses', { total: 80, splits, party_id: party.id })
  await send(`DELETE /v1/accounting/parties/${party.id}`)
  await send(`DELETE /v1/customers/${buyer.id}`)
  const left = (await browse()).map(({ name }) => name)
  expect([left.includes('Van driver'), left.includes('Nadia Rahman')]).toEqual([false, false])
  const [entry] = (await send('GET /v1/accounting/expenses')).data
  expect(entry.party.name).toBe('Van driver')
  expect(
    await send(`PATCH /v1/accounting/expenses/${entry.id}`, { total: 80, splits, party_id: party.id }),
  ).toMatchObject({
    status: 200,
  })
})

test('the proof of a payment by hand opens at its own address', async () => {
  const { platform, send } = platformClient()
  const { data } = await send('GET /v1/accounting/manual-claims')
  const { proof_url, proof_mime } = data.find((claim: { proof_url: string | null }) => claim.proof_url)
  const answer = await platform.fetch(new Request(proof_url))
  expect([answer.status, answer.headers.get('Content-Type')]).toEqual([200, proof_mime])
})
