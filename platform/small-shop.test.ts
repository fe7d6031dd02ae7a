import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { AccountingDashboard } from '@/data/books/accounting-dashboard'
import type { Party } from '@/data/books/parties'
import type { PaymentRecord } from '@/data/payments/payments'
import { addDays } from './core/clock'
import { sum } from './core/money'

const FIRST = '2026-03-01'
const START = 5000

/** A small shop, with a ledger that is kept by hand beside its books. */
async function openBooks() {
  const { send, world } = platformClient({ store: 2 })
  world.clock.freeze(new Date(`${FIRST}T10:00:00+06:00`))
  const ask = async (line: string, body?: object) => {
    const { status, message, ...answer } = await send(line, body)
    if (status >= 300) throw new Error(`${line}: ${message}`)
    return answer
  }
  await ask('POST /v1/accounting/opening-cash', { amount: START })
  const { data: bank } = await ask('POST /v1/accounting/payment-methods', { type: 'manual', label: 'Bank' })
  const [cash] = (await ask('GET /v1/accounting/payment-methods?context=income')).data
  const splits = (byCash: number, byBank: number) =>
    [
      { payment_method_id: cash.id, amount: byCash },
      { payment_method_id: bank.id, amount: byBank },
    ].filter(({ amount }) => amount > 0)

  let today = 1
  /** For each day what came in and went out in cash and at the bank, and its profit. */
  const ledger: [cash: number, bank: number, profit: number][] = []
  const write = (day: number, cash: number, bank: number, profit: number) => {
    const line = ledger[day - 1] ?? [0, 0, 0]
    ledger[day - 1] = [line[0] + cash, line[1] + bank, line[2] + profit]
  }

  const review = async (verdict: 'approve' | 'reject') => {
    const [claim] = (await ask('GET /v1/accounting/manual-claims')).data
    await ask(`POST /v1/accounting/manual-claims/${claim.id}/${verdict}`)
  }

  /** Compares every day so far with the ledger, closes this one and goes on to the next. */
  const evening = async () => {
    write(today, 0, 0, 0)
    const { data: payments }: { data: PaymentRecord[] } = await ask('GET /v1/accounting/payments?per_page=200')
    const { charts }: AccountingDashboard = (
      await ask(`GET /v1/accounting/dashboard?from=${FIRST}&to=${addDays(FIRST, 29)}`)
    ).data
    const moved = (day: string, method: string) =>
      sum(
        payments
          .filter((one) => one.occurred_on === day && one.method.label === method)
          .map(({ direction, amount }) => (direction === 'in' ? 1 : -1) * Number(amount)),
      )
    const days = ledger.map((_, index) => {
      const day = addDays(FIRST, index)
      return [moved(day, 'Cash'), moved(day, 'Bank'), charts.trend.series.net[index]]
    })
    expect(days, `on day ${today}`).toEqual(ledger)
    const { total_balance } = (await ask('GET /v1/accounting/cashbook')).data.cards
    expect(Number(total_balance)).toBe(START + sum(ledger.map(([cash, bank]) => cash + bank)))
    const counted_amount = START + sum(ledger.map(([cash]) => cash))
    expect((await ask('POST /v1/accounting/daily-close', { counted_amount })).data.variance).toBe('0.00')
    world.clock.advance(86_400_000)
    today += 1
  }
  return { ask, splits, write, review, evening }
}

test('a month of a small shop agrees with a ledger kept by hand, and no closed day moves unless it was corrected', async () => {
  const { ask, splits, write, review, evening } = await openBooks()
  const book = async (kind: 'incomes' | 'expenses', body: object) =>
    (await ask(`POST /v1/accounting/${kind}`, body)).data.id as number
  const add = async (name: string, type: string) =>
    (await ask('POST /v1/accounting/parties', { name, type })).data.id as number
  const [rina, landlord] = [await add('Rina', 'customer'), await add('House owner', 'other')]

  await book('expenses', { total: 500, splits: splits(500, 0), note: 'Tea' })
  const stall = await book('incomes', { total: 1200, splits: splits(0, 1200), note: 'Stall' })
  await review('approve')
  write(1, -500, 1200, 700)
  await evening()

  const rent = await book('expenses', { total: 1000, splits: splits(400, 600), party_id: landlord })
  await review('approve')
  await book('incomes', { total: 2000, splits: splits(500, 0), party_id: rina })
  write(2, 500 - 400, -600, 2000 - 1000)
  await evening()

  const { data: cup } = await ask('POST /v1/catalog/products', { name: 'Clay cup', price: 300, track_inventory: false })
  const items = [{ product_id: cup.id, quantity: 3 }]
  const { data: sale } = await ask('POST /v1/sales/pos', {
    items,
    fulfillment_type: 'pickup',
    payments: [{ method: 'Cash', amount: 900 }],
  })
  write(3, 900, 0, 900)
  await evening()

  // Waits over night, and then changes the day of the payment that it corrects.
  await ask(`PATCH /v1/accounting/incomes/${stall}`, { total: 1300, splits: splits(0, 1300), note: 'Stall' })
  await evening()
  await review('approve')
  write(1, 0, 100, 100)
  // It stays the entry that it was, for whatever is done with it next.
  expect((await ask('GET /v1/accounting/incomes?search=Stall')).data).toMatchObject([{ id: stall, total: '1300.00' }])
  await ask(`PATCH /v1/accounting/expenses/${rent}`, { total: 1100, splits: splits(400, 700), party_id: landlord })
  await evening()
  await review('reject')
  await evening()

  const hem = await book('incomes', { total: 700, splits: splits(100, 0), party_id: rina, note: 'Hem' })
  write(7, 100, 0, 700)
  await ask('POST /v1/accounting/payment-links', { payable_type: 'income', payable_id: hem, amount: 600 })
  await evening()
  await ask(`DELETE /v1/accounting/incomes/${hem}`)
  write(7, -100, 0, -700)
  expect((await ask('GET /v1/accounting/payment-links')).data).toMatchObject([
    { status: 'cancelled', payable: { label: 'Hem', total: '700.00' } },
  ])
  await ask(`POST /v1/sales/orders/${sale.id}/refund`, {})
  write(8, -900, 0, -900)
  await evening()

  await ask(`POST /v1/accounting/parties/${rina}/settle`, { direction: 'in', amount: 1000 })
  await book('expenses', { total: 300, splits: splits(100, 200), note: 'Paint' })
  await review('reject')
  write(9, 1000 - 100, 0, -100)
  await book('expenses', { total: 250, splits: splits(0, 250), note: 'Lamp' })
  await evening()
  await review('approve')
  write(9, 0, 0, -250)
  write(10, 0, -250, 0)
  await evening()

  const { data: parties }: { data: Party[] } = await ask('GET /v1/accounting/parties')
  expect(parties).toMatchObject([
    { name: 'Rina', due: '500.00', owe: '0.00' },
    { name: 'House owner', due: '0.00', owe: '0.00' },
  ])
  const { cards } = (await ask('GET /v1/accounting/cashbook')).data
  expect(cards).toMatchObject({ total_receivable: '500.00', total_payable: '0.00' })
  const { data: paint } = await ask('GET /v1/accounting/expenses?search=Paint')
  expect(paint).toMatchObject([{ total: '300.00', paid: '100.00', due: '0.00', status: 'partial' }])
})

test('a week’s net profit is what its goods earned, with delivery and other income, less expenses, waste and what is missing', async () => {
  const { ask, splits } = await openBooks()
  const { data: vat } = await ask('POST /v1/tax/rates', { name: 'VAT', rate: 15, is_active: true })
  const taxes = { tax_enabled: true, tax_mode: 'order', order_tax_rate_ids: [vat.id], order_tax_inclusive: false }
  await ask('PUT /v1/settings', { ...taxes, currency_decimals: 0 })
  const { data: rider } = await ask('POST /v1/delivery/couriers', { name: 'Mizan', type: 'internal' })
  const { data: rice } = await ask('POST /v1/catalog/products', { name: 'Rice', price: 500 })
  const { data: miller } = await ask('POST /v1/purchasing/suppliers', { name: 'Miller', opening_balance: 900 })
  const buy = (quantity: number, unit_cost: number, shipping: number) => {
    const items = [{ product_id: rice.id, quantity, unit_cost }]
    return ask('POST /v1/purchasing/purchase-orders', { supplier_id: miller.id, items, shipping, auto_receive: true })
  }
  const sell = async (quantity: number, more: object) => {
    const items = [{ product_id: rice.id, quantity }]
    return (await ask('POST /v1/sales/pos', { items, payments: [], ...more })).data
  }
  const type = (kind: 'incomes' | 'expenses', total: number) =>
    ask(`POST /v1/accounting/${kind}`, { total, splits: splits(total, 0) })

  await buy(10, 370, 0)
  // From now on a sack costs 400.
  await buy(20, 400, 300)
  await sell(15, { fulfillment_type: 'pickup' })
  const { data: place } = await ask('GET /v1/delivery/match-location?text=Mirpur')
  const to = {
    recipient_name: 'Rina',
    recipient_phone: '01999123451',
    shipping_line1: 'House 4',
    location_id: place.id,
  }
  const sent = await sell(3, { fulfillment_type: 'delivery', shipping: 60, ...to })
  await ask('POST /v1/inventory/waste', { product_id: rice.id, quantity: 2, reason: 'Wet' })
  const [{ id: warehouse_id }] = (await ask('GET /v1/inventory/warehouses')).data
  const count = async (missing: number) => {
    const { data: begun } = await ask('POST /v1/inventory/cycle-counts', { warehouse_id })
    const items = [{ id: begun.items[0].id, counted_qty: begun.items[0].system_qty - missing }]
    await ask(`POST /v1/inventory/cycle-counts/${begun.id}/counts`, { items })
    await ask(`POST /v1/inventory/cycle-counts/${begun.id}/complete`)
  }
  await count(3)
  // Two of them stood behind the door.
  await count(-2)
  await type('expenses', 650)
  await type('incomes', 250)

  await ask(`PUT /v1/sales/orders/${sent.id}`, { courier_id: rider.id })
  await ask('POST /v1/delivery/dispatch', { order_ids: [sent.id], acknowledge_flagged: true })
  for (const fulfillment_status of ['shipped', 'partial_delivered']) {
    await ask(`PUT /v1/sales/orders/${sent.id}`, { fulfillment_status })
  }
  const [parcel] = (await ask('GET /v1/delivery/consignments')).data
  const line_breakdown = [{ order_item_id: sent.items[0].id, restock_quantity: 0, damaged_quantity: 1 }]
  await ask(`POST /v1/delivery/consignments/${parcel.id}/confirm-return`, { line_breakdown })

  const [goods, delivery, other, expenses, waste] = [17 * (500 - 400), 60, 250, 650, (3 + 1) * 400]
  const taxed = 17 * 75
  const { data: sales } = await ask('GET /v1/reports/sales-trends')
  const { data: result } = await ask('GET /v1/reports/financial-profit-and-loss')
  expect([sales.summary.profit, result.summary.vat].map(Number)).toEqual([goods, taxed])
  expect(Number(result.summary.net)).toBe(goods + delivery + other - expenses - waste + taxed)
  expect(result.rows).toContainEqual({ category: 'Wasted and missing goods', kind: 'Expense', amount: '-1600.00' })
  const home = await ask('GET /v1/reports/dashboard')
  expect(Number(home.income_total) - Number(home.expense_total)).toBe(Number(result.summary.net))
  expect(home.vat_total).toBe(result.summary.vat)
})
