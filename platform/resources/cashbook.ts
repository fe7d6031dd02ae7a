import type { CashbookFigures, DailyClose } from '@/data/books/cashbook'
import type { LedgerTransaction } from '@/data/books/transactions'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { addDays } from '../core/clock'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { matches, paged, Query, within } from '../core/query'
import { invalid } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import {
  balanceOf,
  bookedEntries,
  cashPostings,
  categoryNamed,
  isTrade,
  openBalances,
  partyIdOf,
  partyNamed,
  postedIn,
  receivable,
  referenceOf,
  resultOf,
  showCashEvent,
} from '../engines/books/book-figures'
import { heldByCouriers } from '../engines/delivery/courier-cash'
import { stockLines, stockValue } from '../engines/inventory/stock-figures'
import { type Posting, post, postings } from '../records/books'
import { paymentMethods } from '../records/payment-methods'
import { settings } from '../records/settings'

const cashIn = (rows: Posting[]) => sum(rows.map(({ lines }) => Math.max(0, lines.cash ?? 0)))
const cashOut = (rows: Posting[]) => sum(rows.map(({ lines }) => Math.max(0, -(lines.cash ?? 0))))

/** What somebody can count: money that came and went in notes and coins, not through a bank or a wallet. */
function inDrawer(shop: Shop, rows: Posting[]) {
  const cash = paymentMethods(shop).where((method) => method.type === 'cash')
  return sum(
    rows.flatMap(({ lines, splits }) =>
      splits
        .filter((split) => cash.some(({ id }) => id === split.payment_method_id))
        .map(({ amount }) => Math.sign(lines.cash ?? 0) * cents(amount)),
    ),
  )
}

/** What the store has, is owed and owes today. */
export function position(shop: Shop) {
  // What suppliers got in advance turns into stock, not into money that can be collected.
  const [due, { owe }] = [receivable(shop), openBalances(postings(shop).all())]
  const balance = balanceOf(postings(shop).all(), 'cash')
  const inventory = stockValue(stockLines(shop))
  return {
    total_balance: money(balance),
    total_receivable: money(due),
    total_payable: money(owe),
    inventory_value: money(inventory),
    net_working_capital: money(balance + due + inventory - owe),
  }
}

function figures(shop: Shop): CashbookFigures {
  const all = postings(shop).all()
  const moved = cashPostings(shop).filter((row) => row.type !== 'capital')
  const movedToday = moved.filter((row) => row.occurred_on === shop.today())
  const today = postedIn(shop, shop.today(), shop.today())
  const { daily_opening_balance_mode: mode, daily_opening_balance_amount: fixed } = settings(shop)
  const before = all.filter((row) => row.occurred_on < shop.today() || row.type === 'capital')
  const opening = mode === 'fixed' ? cents(fixed) : inDrawer(shop, before)
  return {
    ...position(shop),
    cod_receivable: money(heldByCouriers(shop)),
    today_cash_in: money(cashIn(movedToday)),
    today_cash_out: money(cashOut(movedToday)),
    today_profit: money(resultOf(today).net),
    today_product_profit: money(resultOf(today.filter(isTrade)).net),
    total_cash_in: money(cashIn(moved)),
    total_cash_out: money(cashOut(moved)),
    opening_balance: money(opening),
    closing_balance: money(opening + inDrawer(shop, movedToday)),
  }
}

/** The postings that the filters of the cash book and of the journal ask for. */
function isWanted(shop: Shop, query: Query) {
  const [search, from, to] = ['search', 'date_from', 'date_to'].map(query.text)
  const [category, party] = ['category_id', 'party_id'].map(query.number)
  return (posting: Posting) =>
    (!category || posting.entry?.category_id === category) &&
    (!party || partyIdOf(posting) === party) &&
    within(posting.occurred_on, from, to) &&
    matches(
      search,
      posting.note,
      posting.entry?.note,
      referenceOf(posting),
      partyNamed(shop, partyIdOf(posting))?.name,
      ...posting.splits.map((split) => split.transaction_ref),
    )
}

function cashbook({ shop, query }: Call) {
  const known = new Map(
    [...bookedEntries(shop, 'income'), ...bookedEntries(shop, 'expense')].map((one) => [one.entry, one]),
  )
  const [direction, method] = ['direction', 'method'].map(query.text)
  const ledger = cashPostings(shop)
    .filter(isWanted(shop, query))
    .map((posting) => showCashEvent(shop, posting, posting.entry ? known.get(posting.entry) : undefined))
    .filter((event) => (!direction || event.direction === direction) && matches(method, event.method))
  return { data: { cards: figures(shop), ledger } }
}

function showTransaction(shop: Shop, posting: Posting): LedgerTransaction {
  const { id, occurred_on, type, event, lines, splits, entry } = posting
  const amounts = Object.entries(lines).filter(([, amount]) => amount !== 0)
  return {
    id,
    occurred_on,
    type,
    event,
    category: categoryNamed(shop, entry?.category_id),
    party: partyNamed(shop, partyIdOf(posting)),
    amount: money(sum(amounts.map(([, amount]) => Math.max(0, amount)))),
    reference_number: referenceOf(posting),
    details: amounts.map(([account, amount], index) => ({
      id: index + 1,
      account,
      debit: money(Math.max(0, amount)),
      credit: money(Math.max(0, -amount)),
    })),
    splits: splits.map(({ method_label, amount }) => ({ method_label, amount })),
  }
}

interface CloseRecord extends DailyClose {
  id: number
  day: string
  note: string | null
}

const closes = (shop: Shop) => shop.table<CloseRecord>('daily-closes')

const closeOf = (shop: Shop, day: string) => closes(shop).first((close) => close.day === day) ?? null

const showClose = ({ counted_amount, variance, computed_closing_balance }: CloseRecord): DailyClose => ({
  counted_amount,
  variance,
  computed_closing_balance,
})

const dailyClose = s.body({ counted_amount: s.amount, note: s.or(s.text, null) })
const openingCash = s.body({ amount: s.amount, occurred_on: s.maybe(s.day) })

function closeDay(call: Call) {
  const { shop } = call
  const body = call.read(dailyClose)
  const day = shop.today()
  if (closeOf(shop, day)) throw invalid('This day has already been closed.')
  const computed = figures(shop).closing_balance
  const close = closes(shop).add({
    day,
    note: body.note,
    counted_amount: money(body.counted_amount),
    computed_closing_balance: computed,
    variance: money(cents(body.counted_amount) - cents(computed)),
  })
  trail(call, 'created', { type: 'daily_close', id: close.id, label: day }, {}, showClose(close))
  return { data: showClose(close) }
}

/** What somebody owed, or was owed, before has an entry of its own. */
const hasOpeningCash = (shop: Shop) =>
  postings(shop).first((row) => row.type === 'capital' && row.entry === null) !== undefined

function setOpeningCash(shop: Shop, amount: number | string, occurred_on = shop.today()) {
  const method = paymentMethods(shop).first((one) => one.type === 'cash')
  if (!method) throw invalid('This store has no cash.')
  const cash = cents(amount)
  const [day] = [occurred_on, shop.today()].sort()
  post(shop, {
    type: 'capital',
    event: 'capital',
    lines: { cash, owner_capital: -cash },
    splits: [{ payment_method_id: method.id, method_label: method.label, amount: money(cash) }],
    occurred_on: day,
  })
}

export default define({
  routes: {
    'GET /v1/accounting/cashbook': cashbook,
    'GET /v1/accounting/opening-cash': ({ shop }) => ({ data: { is_set: hasOpeningCash(shop) } }),
    'POST /v1/accounting/opening-cash': (call) => {
      const { shop } = call
      const { amount, occurred_on } = call.read(openingCash)
      if (hasOpeningCash(shop)) throw invalid('The opening cash has already been recorded.')
      if (amount < 0) throw invalid('Enter the cash that you had.', { amount: 'Enter an amount.' })
      setOpeningCash(shop, amount, occurred_on)
      return { data: { is_set: true } }
    },
    'GET /v1/accounting/daily-close/today': ({ shop }) => {
      const close = closeOf(shop, shop.today())
      return { data: { is_closed: close !== null, close: close && showClose(close) } }
    },
    'POST /v1/accounting/daily-close': closeDay,
    'GET /v1/accounting/transactions': ({ shop, query }) => {
      const type = query.text('type')
      const found = postings(shop)
        .where((posting) => !type || posting.type === type)
        .filter(isWanted(shop, query))
        .sort((a, b) => b.occurred_on.localeCompare(a.occurred_on) || b.id - a.id)
      const { data, meta } = paged(
        found,
        new Query(new URLSearchParams({ per_page: '25', page: query.text('page') ?? '' })),
      )
      return { data: data.map((posting) => showTransaction(shop, posting)), meta }
    },
    'GET /v1/accounting/transactions/{id}': ({ shop, id }) => ({
      data: showTransaction(shop, postings(shop).find(id)),
    }),
  },
  seed: (shop) => {
    setOpeningCash(shop, 40_000, addDays(shop.today(), -400))
    const computed = figures(shop).opening_balance
    const counted = money(cents(computed) - 50)
    const day = addDays(shop.today(), -1)
    const note = 'Change for the rickshaw'
    closes(shop).add({ day, note, counted_amount: counted, computed_closing_balance: computed, variance: '-50.00' })
  },
  after: ['accounting'],
})
