import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { type EntryKind, OPENING } from '@/data/books/accounting'
import type { AccountingDashboard } from '@/data/books/accounting-dashboard'
import type { Cashbook } from '@/data/books/cashbook'
import type { AccountingLogEntry } from '@/data/books/entries'
import type { LedgerTransaction } from '@/data/books/transactions'
import { addDays } from './core/clock'
import { cents, sum } from './core/money'

type Send = ReturnType<typeof platformClient>['send']

/** What an owner does in a month besides selling: corrects, deletes, pays a part and types something new. */
async function keepBooks(send: Send) {
  const find = async (note: string) => (await send(`GET /v1/accounting/expenses?search=${note}`)).data[0]
  const [cash] = (await send('GET /v1/accounting/payment-methods?context=expense')).data
  const splits = (amount: number) => [{ payment_method_id: cash.id, amount }]
  const { id, paid_on, note } = await find('Electricity')
  await send(`PATCH /v1/accounting/expenses/${id}`, { total: 725.35, splits: splits(725.35), note, paid_on })
  await send(`DELETE /v1/accounting/expenses/${(await find('Van')).id}`)
  await send(`POST /v1/accounting/expenses/${(await find('Shop rent')).id}/payments`, { splits: splits(1250.5) })
  await send('POST /v1/accounting/incomes', { total: 99.99, splits: splits(99.99) })
}

async function readJournal(send: Send) {
  const journal: LedgerTransaction[] = []
  for (let page = 1, last = 1; page <= last; page++) {
    const { data, meta } = await send(`GET /v1/accounting/transactions?page=${page}`)
    journal.push(...data)
    last = meta.last_page
  }
  return journal
}

test('a month of the demo shop, counted again from its single entries, agrees to the cent', async () => {
  const { send, shop } = platformClient()
  await keepBooks(send)
  const today = shop.today()
  const days = Array.from({ length: 30 }, (_, index) => addDays(today, index - 29))
  const journal = await readJournal(send)
  const entries: AccountingLogEntry[] = (await send('GET /v1/accounting/log')).data
  const { cards, ledger }: Cashbook = (await send('GET /v1/accounting/cashbook')).data
  const books: AccountingDashboard = (await send(`GET /v1/accounting/dashboard?from=${days[0]}&to=${today}`)).data
  const { performance, charts, position } = books

  type Fits<Row> = (row: Row) => boolean
  /** By how much an account was debited over the postings that fit. */
  const debited = (account: string, fits: Fits<LedgerTransaction> = () => true) =>
    sum(
      journal
        .filter(fits)
        .flatMap(({ details }) => details)
        .map((line) => (line.account === account ? cents(line.debit) - cents(line.credit) : 0)),
    )
  /** What moved in notes and coins. */
  const counted = (fits: Fits<LedgerTransaction> = () => true) =>
    sum(
      journal.filter(fits).flatMap(({ details, splits }) => {
        const isIn = details.some(({ account, debit }) => account === 'cash' && cents(debit) > 0)
        return splits
          .filter((split) => split.method_label === 'Cash')
          .map(({ amount }) => (isIn ? 1 : -1) * cents(amount))
      }),
    )
  const moved = (direction: 'in' | 'out', fits: Fits<Cashbook['ledger'][number]> = () => true) =>
    sum(
      ledger
        .filter((row) => row.direction === direction && row.event !== 'capital' && fits(row))
        .map((row) => row.amount),
    )
  const total = (kind: EntryKind, name: 'total' | 'paid' | 'due', fits: Fits<AccountingLogEntry> = () => true) =>
    sum(entries.filter((entry) => entry.type === kind && fits(entry)).map((entry) => entry[name]))
  const inMonth = (one: { occurred_on: string }) => one.occurred_on >= days[0]
  const cost = (fits: Fits<LedgerTransaction>) => debited('cost_of_goods_sold', fits) + debited('expenses', fits)
  const summary = async (scope: EntryKind) =>
    Object.values((await send(`GET /v1/accounting/summary?scope=${scope}`)).data)

  const figures: Record<string, unknown[]> = {
    'money in hand': [
      cards.total_balance,
      position.total_balance,
      debited('cash'),
      sum(charts.method_balances.series.balance),
    ],
    'opening balance': [cards.opening_balance, counted((one) => one.occurred_on < today)],
    'closing balance': [cards.closing_balance, counted()],
    receivable: [cards.total_receivable, position.total_receivable, total('income', 'due')],
    payable: [cards.total_payable, position.total_payable, total('expense', 'due')],
    'open incomes': [
      sum(books.receivables.map((one) => one.due)),
      sum(charts.aging.series.receivable),
      total('income', 'due'),
    ],
    'open expenses': [
      sum(books.payables.map((one) => one.due)),
      sum(charts.aging.series.payable),
      total('expense', 'due'),
    ],
    'cash in': [cards.total_cash_in, moved('in')],
    'cash out': [cards.total_cash_out, moved('out')],
    "today's cash in": [cards.today_cash_in, moved('in', ({ date }) => date === today)],
    "today's cash out": [cards.today_cash_out, moved('out', ({ date }) => date === today)],
    "today's profit": [cards.today_profit, charts.trend.series.net.at(-1)],
    'income of the month': [
      performance.income.value,
      -debited('sales', inMonth),
      sum(charts.trend.series.income),
      sum(charts.income_by_category.series.amount),
    ],
    'expense of the month': [
      performance.expense.value,
      cost(inMonth),
      sum(charts.trend.series.expense),
      sum(charts.expense_by_category.series.amount),
    ],
    'collected in the month': [performance.collected.value, moved('in', ({ date }) => date >= days[0])],
    'typed and deleted': [total('expense', 'total', ({ note }) => note === 'Van to the fair'), 0],
  }
  for (const kind of ['income', 'expense'] as const) {
    const [all, paid, due] = await summary(kind)
    Object.assign(figures, {
      [`${kind} in all`]: [all, total(kind, 'total', (entry) => entry.reference_number !== OPENING)],
      [`${kind} paid`]: [paid, total(kind, 'paid')],
      [`${kind} due`]: [due, total(kind, 'due')],
    })
  }
  for (const [index, day] of days.entries()) {
    const on = (one: { occurred_on: string }) => one.occurred_on === day
    const isTyped = (entry: AccountingLogEntry) => entry.date === day && entry.reference_number === null
    const { income, expense } = charts.trend.series
    Object.assign(figures, {
      [`moved on ${day}`]: [
        debited('cash', on),
        moved('in', ({ date }) => date === day) - moved('out', ({ date }) => date === day),
      ],
      [`income on ${day}`]: [income[index], -debited('sales', on)],
      [`expense on ${day}`]: [expense[index], cost(on)],
      [`typed on ${day}`]: [total('expense', 'total', isTyped), debited('expenses', on)],
    })
  }
  for (const { id, details, amount, splits } of journal) {
    const cash = details.find(({ account }) => account === 'cash')
    figures[`posting ${id}`] = [amount, sum(details.map((line) => line.debit)), sum(details.map((line) => line.credit))]
    if (cash)
      figures[`cash of posting ${id}`] = [
        cents(cash.debit) + cents(cash.credit),
        sum(splits.map((split) => split.amount)),
      ]
  }
  for (const { type, id, total, paid, due } of entries) figures[`${type} ${id}`] = [total, cents(paid) + cents(due)]

  const disagreeing = Object.entries(figures).filter(([, values]) => new Set(values.map(cents)).size > 1)
  expect(Object.fromEntries(disagreeing)).toEqual({})
})
