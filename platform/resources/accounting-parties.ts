import type { Party, PartyInput, SettleInput } from '@/data/books/parties'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { groupBy } from '../core/group'
import { define } from '../core/module'
import { cents, money } from '../core/money'
import { paged } from '../core/query'
import { invalid, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import { momentOf } from '../core/shop-time'
import type { Shop } from '../core/world'
import { amountText } from '../engines/books/amount-text'
import { postPayment } from '../engines/books/book-events'
import { bookedEntries, openBalances, partyIdOf } from '../engines/books/book-figures'
import { findParty, sourceOf } from '../engines/books/book-parties'
import { payAhead, payEntry, postGivenBack, takeBack } from '../engines/books/entry-payments'
import { takeCash } from '../engines/counter/tills'
import {
  type BookCategory,
  type BookParty,
  categories,
  type Posting,
  parties,
  partyOf,
  postings,
} from '../records/books'
import { customers } from '../records/customers'
import { couriers } from '../records/delivery'
import { paymentMethods } from '../records/payment-methods'
import { suppliers } from '../records/purchases'

/** Customers and suppliers go by their own ids, which the store's parties may have as well. */
function show({ source_id, is_deleted: _, ...party }: BookParty, about: Posting[]): Party {
  const { due, owe } = openBalances(about)
  const behind = source_id === null ? {} : { id: source_id, party_id: party.id, source: party.type }
  return { ...party, ...behind, due: money(due), owe: money(owe) }
}

const postingsAbout = (shop: Shop, { id }: BookParty) => postings(shop).where((row) => partyIdOf(row) === id)

const isOwn = ({ source_id }: BookParty) => source_id === null
const isGone = (shop: Shop, party: BookParty) => party.is_deleted || (!isOwn(party) && !sourceOf(shop, party))

const weight = ({ due, owe }: Party) => cents(due) + cents(owe)

/** The store's own parties; with the flag its customers, suppliers and couriers too. Open balances come first, customers without one last. */
function list({ shop, query }: Call) {
  const isBrowsing = query.flag('include_customers_suppliers')
  if (isBrowsing) {
    for (const customer of customers(shop).all()) partyOf(shop, { ...customer, type: 'customer' })
    for (const supplier of suppliers(shop).all()) partyOf(shop, { ...supplier, type: 'supplier' })
    for (const courier of couriers(shop).all()) partyOf(shop, { ...courier, type: 'courier' })
  }
  const about = new Map(groupBy(postings(shop).all(), partyIdOf))
  const rows = parties(shop)
    .newest()
    .filter((party) => isBrowsing || isOwn(party))
    .map((party) => ({ party, row: show(findParty(shop, party.id) ?? party, about.get(party.id) ?? []) }))
    .filter(({ party, row }) => weight(row) > 0 || !isGone(shop, party))
    .sort(
      (a, b) =>
        weight(b.row) - weight(a.row) || Number(a.row.source === 'customer') - Number(b.row.source === 'customer'),
    )
    .map(({ row }) => row)
  return paged(rows, query)
}

function read({ name, type, phone }: PartyInput) {
  if (!name?.trim()) throw wrongField('name', 'Name the party.')
  return { name: name.trim(), type, phone: phone || null }
}

const settlement = s.body<Omit<SettleInput, 'partyId'>>({
  direction: s.oneOf(['in', 'out']),
  amount: s.amount,
  payment_method_id: s.maybe(s.id),
  paid_on: s.maybe(s.day),
  note: s.maybe(s.text),
})

/**
 * Pays the oldest dues first, then for goods that are ordered; the rest is an advance. Whoever settles has the money, so
 * that it counts at once.
 */
function settle(call: Call) {
  const { shop, user } = call
  const body = call.read(settlement)
  const party = parties(shop).find(call.id)
  const amount = cents(body.amount)
  if (!(amount > 0)) throw wrongField('amount', 'Enter an amount greater than 0.')
  const isIn = body.direction === 'in'
  const method = body.payment_method_id
    ? paymentMethods(shop).find(body.payment_method_id)
    : paymentMethods(shop).first((one) => one.type === 'cash')
  if (!method) throw invalid('Choose a payment method.')

  const kind = isIn ? 'income' : 'expense'
  const payment = { method, at: momentOf(shop, body.paid_on), note: body.note }
  let left = amount
  const open = bookedEntries(shop, kind).filter((one) => one.entry.party_id === party.id)
  for (const { entry, due } of open.reverse()) {
    const part = Math.min(left, due)
    if (part <= 0) continue
    payEntry(shop, entry, { ...payment, amount: part, isChecked: true }, user)
    left = cents(left - part)
  }
  const beyond = left
  if (isIn) takeCash(shop, { method, amount: beyond, reason: party.name }, user)
  if (left > 0 && !isIn) left = payAhead(shop, party, { ...payment, amount: left })
  const ahead = cents(beyond - left)
  // Whoever gives cash back to others than customers presses "Pay out", as for a bill.
  const isCustomer = party.type === 'customer'
  left = postGivenBack(shop, kind, party.id, { ...payment, amount: left }, isCustomer ? user : null)
  const more = left
  // As where somebody else's payment had been written down for them.
  const isTakenBack = isIn ? party.type === 'supplier' : isCustomer
  if (isTakenBack) left = takeBack(shop, isIn ? 'expense' : 'income', party.id, { ...payment, amount: left }, user)
  if (left > 0) postPayment(shop, { kind, party_id: party.id }, { ...payment, amount: left })
  // What they had paid has left the till already.
  if (isCustomer && !isIn) takeCash(shop, { method, amount: cents(beyond - amount - left), reason: party.name }, user)
  trail(call, 'updated', subject(party), {}, { settled: money(amount), direction: body.direction })
  const message = [
    ahead > 0 && `${amountText(shop, ahead)} was paid ahead for goods that are still to come.`,
    more > 0 &&
      (isTakenBack
        ? `${isIn ? `You now owe ${party.name}` : `${party.name} now owes you`} ${amountText(shop, more)} more.`
        : `${amountText(shop, more)} more than was owed is kept as an advance.`),
  ]
  return { data: { message: message.filter(Boolean).join(' ') || undefined } }
}

const subject = ({ id, name }: { id: number; name: string }) => ({ type: 'party', id, label: name })

const showCategory = ({ id, name, kind }: BookCategory) => ({ id, name, kind })

function readCategory({ shop, body }: Call, besides?: number) {
  const name = String(body.name ?? '').trim()
  if (!name) throw wrongField('name', 'Name the category.')
  const same = categories(shop).first(
    (one) => one.kind === body.kind && one.name.toLowerCase() === name.toLowerCase() && !one.is_deleted,
  )
  if (same && same.id !== besides) throw invalid('This category already exists.', { name: 'This category exists.' })
  return { name, kind: body.kind as BookCategory['kind'] }
}

export default define({
  routes: {
    'GET /v1/accounting/parties': list,
    'POST /v1/accounting/parties': (call) => {
      const party = parties(call.shop).add({ ...read(call.body), source_id: null })
      trail(call, 'created', subject(party), {}, call.body)
      return { data: show(party, []) }
    },
    'PUT /v1/accounting/parties/{id}': (call) => {
      const party = parties(call.shop).find(call.id)
      const changes = read(call.body)
      trail(call, 'updated', subject(party), party, changes)
      return { data: show(parties(call.shop).change(party.id, changes), postingsAbout(call.shop, party)) }
    },
    'DELETE /v1/accounting/parties/{id}': (call) => {
      const party = parties(call.shop).find(call.id)
      if (weight(show(party, postingsAbout(call.shop, party))) > 0)
        throw invalid(`${party.name} still has an open balance.`)
      party.is_deleted = true
      trail(call, 'deleted', subject(party))
    },
    'POST /v1/accounting/parties/{id}/settle': settle,
    'GET /v1/accounting/categories': ({ shop, query }) => {
      const kind = query.text('kind')
      const offered = categories(shop).where((one) => !one.is_deleted && (!kind || one.kind === kind))
      return { data: offered.map(showCategory) }
    },
    'POST /v1/accounting/categories': (call) => {
      const category = categories(call.shop).add({ ...readCategory(call), is_deleted: false })
      return { data: showCategory(category) }
    },
    'PUT /v1/accounting/categories/{id}': (call) => ({
      data: showCategory(categories(call.shop).change(call.id, readCategory(call, call.id))),
    }),
    'DELETE /v1/accounting/categories/{id}': ({ shop, id }) => {
      categories(shop).change(id, { is_deleted: true })
    },
  },
  begin: (shop) => {
    for (const [kind, names] of Object.entries(CATEGORIES) as [BookCategory['kind'], string[]][]) {
      for (const name of names) categories(shop).add({ kind, name, is_deleted: false })
    }
  },
})

const CATEGORIES: Record<BookCategory['kind'], string[]> = {
  income: ['Product Sales', 'Services', 'Other income'],
  expense: ['Product Purchase', 'Delivery', 'Rent', 'Salaries', 'Marketing', 'Utilities', 'Other expenses'],
}
