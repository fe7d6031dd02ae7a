import { disagreements } from 'tests/figures'
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { AccountingDashboard } from '@/data/books/accounting-dashboard'
import type { CashEvent } from '@/data/books/cashbook'
import type { AccountingLogEntry } from '@/data/books/entries'
import type { Lot } from '@/data/inventory/inventory'
import { groupBy } from '../core/group'
import { sum } from '../core/money'

test('a supplier’s year agrees with a ledger kept by hand, wherever his balance is shown', async () => {
  const client = platformClient({ store: 2 })
  const { send, world } = client
  world.clock.freeze()
  const { data: honey } = await send('POST /v1/catalog/products', { name: 'Honey', price: 200, tracks_expiry: true })
  const { data: keeper } = await send('POST /v1/purchasing/suppliers', { name: 'Beekeeper', opening_balance: 12_500 })
  const partyOf = async () => (await send('GET /v1/accounting/parties?include_customers_suppliers=1')).data[0]
  const { party_id } = await partyOf()

  const pay = (amount: number) => send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'out', amount })
  const buy = async (quantity: number, unit_cost: number, shipping = 0) => {
    const items = [{ product_id: honey.id, quantity, unit_cost }]
    await send('POST /v1/purchasing/purchase-orders', { supplier_id: keeper.id, items, shipping, auto_receive: true })
  }
  const sendBack = async (quantity: number) => {
    const lots: Lot[] = (await send('GET /v1/inventory/lots')).data
    await send(`POST /v1/inventory/lots/${lots[0].id}/return-supplier`, { quantity })
  }
  const setOpening = (opening_balance: number) => send(`PUT /v1/purchasing/suppliers/${keeper.id}`, { opening_balance })
  const bill = (total: number) => send('POST /v1/accounting/expenses', { total, splits: [], party_id })
  const drop = async () => {
    const [{ id }] = (await send('GET /v1/accounting/expenses')).data
    await send(`DELETE /v1/accounting/expenses/${id}`)
  }

  /** What is done, what the shop then owes him, below zero what he owes, and what it has paid that day. */
  const year: [string, () => Promise<unknown>, owed: number, paid: number][] = [
    ['what was owed before', async () => {}, 12_500, 0],
    ['15,000 are paid', () => pay(15_000), -2500, 15_000],
    ['100 jars come for 10,000', () => buy(100, 100), 7500, 0],
    ['20 of them go back', () => sendBack(20), 5500, 0],
    ['the rest is paid', () => pay(5500), 0, 5500],
    ['10 more go back', () => sendBack(10), -1000, 0],
    ['30 jars come for 3,000 and freight', () => buy(30, 100, 300), 2300, 0],
    ['the first balance was 500 less', () => setOpening(12_000), 1800, 0],
    ['2,300 are paid', () => pay(2300), -500, 2300],
    ['labels are billed', () => bill(700), 200, 0],
    ['by mistake', drop, -500, 0],
  ]
  const paidOn: number[] = []
  for (const [name, act, owed, paid] of year) {
    await act()
    paidOn.push(paid)
    expect(await partyOf(), name).toMatchObject({
      owe: Math.max(0, owed).toFixed(2),
      due: Math.max(0, -owed).toFixed(2),
    })
    const { cards, ledger } = (await send('GET /v1/accounting/cashbook')).data
    const { payables, position }: AccountingDashboard = (await send('GET /v1/accounting/dashboard')).data
    const entries: AccountingLogEntry[] = (await send('GET /v1/accounting/log?type=expense')).data
    const open = [
      cards.total_payable,
      position.total_payable,
      sum(payables.map(({ due }) => due)),
      sum(entries.map(({ due }) => Math.max(0, Number(due)))),
    ]
    expect(open.map(Number), name).toEqual(open.map(() => Math.max(0, owed)))
    // Whatever is paid by an advance, each day's cash stays what it was.
    const days = groupBy(ledger as CashEvent[], (row) => row.date)
    const moved = days.map(([, rows]) => sum(rows.map(({ amount }) => amount)))
    expect(moved.reverse(), name).toEqual(paidOn.filter(Boolean))
    world.clock.advance(30 * 86_400_000)
  }
  expect((await send('GET /v1/accounting/cashbook')).data.cards.today_profit).toBe('0.00')
  expect((await send('GET /v1/accounting/opening-cash')).data.is_set).toBe(false)
  const { data: orders } = await send('GET /v1/purchasing/purchase-orders')
  expect(orders).toMatchObject([
    { total: '3300.00', paid: '3300.00', due: '0.00' },
    { total: '10000.00', returned: '3000.00', paid: '7000.00', due: '0.00', payment_status: 'paid' },
  ])
  expect((await send(`DELETE /v1/purchasing/suppliers/${keeper.id}`)).status).toBe(422)
  expect(await disagreements(client)).toEqual({})
})

test('an advance pays no part of a bill for which another payment awaits approval', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: bank } = await send('POST /v1/accounting/payment-methods', { type: 'manual', label: 'City Bank' })
  const { data: keeper } = await send('POST /v1/purchasing/suppliers', { name: 'Beekeeper', opening_balance: 1000 })
  const [{ party_id }] = (await send('GET /v1/accounting/parties?include_customers_suppliers=1')).data
  await send(`POST /v1/accounting/parties/${party_id}/settle`, { direction: 'out', amount: 1000 })
  const { data: bill } = await send('POST /v1/accounting/expenses', { total: 1000, splits: [], party_id })
  const splits = [{ payment_method_id: bank.id, amount: 400 }]
  await send(`POST /v1/accounting/expenses/${bill.id}/payments`, { splits })
  await send(`PUT /v1/purchasing/suppliers/${keeper.id}`, { opening_balance: 0 })
  expect((await send('GET /v1/accounting/expenses')).data[0]).toMatchObject({ paid: '600.00', due: '400.00' })
})

test('what was paid for goods that did not come pays the next bill', async () => {
  const { send } = platformClient({ store: 2 })
  const { data: oil } = await send('POST /v1/catalog/products', { name: 'Oil', price: 150 })
  const { data: mill } = await send('POST /v1/purchasing/suppliers', { name: 'Mill', phone: '01711-223344' })
  const address = 'POST /v1/purchasing/purchase-orders'
  const buy = async (quantity: number, more: object) => {
    const items = [{ product_id: oil.id, quantity, unit_cost: 100 }]
    return (await send(address, { supplier_id: mill.id, items, auto_approve: true, ...more })).data
  }
  const owed = async () => (await send('GET /v1/accounting/parties?include_customers_suppliers=1')).data[0].owe

  const { id, items } = await buy(100, { paid: 10_000 })
  await send(`${address}/${id}/receive`, { items: [{ id: items[0].id, quantity: 90 }] })
  expect(await buy(50, { auto_receive: true })).toMatchObject({ paid: '1000.00', due: '4000.00' })
  expect(await owed()).toBe('4000.00')
  await send(`${address}/${id}/receive`, { receive_all: true })
  expect(await owed()).toBe('5000.00')

  // His debts would stand in two places.
  const again = await send('POST /v1/purchasing/suppliers', { name: 'Rice mill', phone: '+8801711223344' })
  expect(again).toMatchObject({ status: 422, message: 'Mill already has this phone number.' })
})
