import type { EntryKind } from '@/data/books/accounting'
import type { AccountingLogEntry, EntryInput, PaymentSplit } from '@/data/books/entries'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { matches, paged, type Query, within } from '../core/query'
import { conflict, invalid, notFound, wrongField } from '../core/refusal'
import * as s from '../core/shape'
import type { Shop } from '../core/world'
import { tooMuch } from '../engines/books/amount-text'
import { postEntry, returnAdvance } from '../engines/books/book-events'
import {
  bookedEntries,
  bookedEntry,
  categoryNamed,
  type EntryFigures,
  partyNamed,
  showEntry,
} from '../engines/books/book-figures'
import { correctEntry, holdCorrection, pairPayments } from '../engines/books/entry-corrections'
import { claimEntryPayment, type EntryPayment, payEntry, spendAdvances } from '../engines/books/entry-payments'
import { paymentSplits } from '../engines/books/payment-bodies'
import { seedBooks } from '../engines/demo/book-seed'
import { type BookEntry, categories, entryLabel, isOpening, parties, postingsOf, withdraw } from '../records/books'
import { closeLinks } from '../records/payment-links'
import { paymentMethods } from '../records/payment-methods'

const subject = (entry: BookEntry) => ({ type: entry.kind, id: entry.id, label: entryLabel(entry) })

function findEntry(shop: Shop, kind: EntryKind, id: number) {
  const found = bookedEntry(shop, kind, id)
  if (!found) throw notFound(`This ${kind}`)
  return found
}

/**
 * Only what somebody typed can be changed, and how an opening balance was paid; the rest follows its order or purchase. A payment that waits for approval
 * would count beside the changed entry, and so once too often.
 */
function findChangeable(shop: Shop, kind: EntryKind, id: number) {
  const { entry, isLocked } = findEntry(shop, kind, id)
  if (entry.reference_number && !isOpening(entry)) throw invalid(`This ${kind} follows ${entry.reference_number}.`)
  if (isLocked) throw invalid(`A payment of this ${kind} waits for approval. Approve or reject it first.`)
  return entry
}

const followsParty = (kind: EntryKind) =>
  invalid(`An opening balance is changed where you edit the ${kind === 'income' ? 'customer' : 'supplier'}.`)

type Checked = Pick<EntryInput, 'total' | 'splits'> & { category_id?: number | null; party_id?: number | null }

/** A correction leaves the money alone of something without a party, of which nobody owes what was refused. */
const isSameMoney = (total: number, paid: number, before?: EntryFigures) =>
  before?.entry.party_id === null && cents(total) === before.typed && paid === before.paid

/** A correction may keep a party that was deleted, and a category that now belongs to the other kind. */
function checkEntry(
  shop: Shop,
  kind: EntryKind,
  { total, splits, category_id, party_id }: Checked,
  before?: EntryFigures,
) {
  const known = before?.entry
  const paid = sum(splits.map((split) => split.amount))
  if (!(cents(total) > 0)) throw wrongField('total', 'Enter a total greater than 0.')
  if (paid > cents(total)) throw invalid('The payments are more than the total.', { splits: 'More than the total.' })
  if (paid < cents(total) && !party_id && !isSameMoney(total, paid, before)) {
    throw invalid('Choose a party for the amount that stays due.', { party_id: 'Choose a party.' })
  }
  if (party_id && party_id !== known?.party_id && parties(shop).find(party_id).is_deleted) {
    throw invalid('This party was deleted.', { party_id: 'Choose a party.' })
  }
  if (category_id && category_id !== known?.category_id && categories(shop).get(category_id)?.kind !== kind) {
    throw invalid(`Choose an ${kind} category.`, { category_id: 'Choose a category.' })
  }
}

const paymentBody = s.body({ splits: paymentSplits })

const readPayments = (shop: Shop, splits: PaymentSplit[]) =>
  splits.map(({ payment_method_id, amount, transaction_ref, proof_media_id }): EntryPayment => {
    if (!payment_method_id) throw wrongField('splits', 'Choose a payment method.')
    if (!(cents(amount) > 0)) throw invalid('Enter an amount greater than 0.', { splits: 'Enter an amount.' })
    return { method: paymentMethods(shop).find(payment_method_id), amount, transaction_ref, proof_media_id }
  })

/** What was paid by hand counts only once somebody has checked it. */
const isManual = ({ method }: EntryPayment) => method.type === 'manual'

const answer = (shop: Shop, { kind, id }: BookEntry) => ({ data: showEntry(shop, findEntry(shop, kind, id)) })

const find = (shop: Shop, found: EntryFigures[], query: Query) => {
  const search = query.text('search')
  return found.filter(({ entry, splits, total }) =>
    matches(
      search,
      ...splits.map((split) => split.transaction_ref),
      entry.note,
      entry.reference_number,
      money(total),
      partyNamed(shop, entry.party_id)?.name,
      categoryNamed(shop, entry.category_id)?.name,
    ),
  )
}

const entryBody = s.body<EntryInput & { paid_before?: number }>({
  category_id: s.maybe(s.id),
  total: s.amount,
  splits: paymentSplits,
  party_id: s.maybe(s.id),
  note: s.maybe(s.text),
  received_on: s.maybe(s.day),
  paid_on: s.maybe(s.day),
  paid_before: s.maybe(s.amount),
})

/** Both kinds of entries answer alike. */
const routesOf = (kind: EntryKind, path: string) => ({
  [`GET ${path}`]: ({ shop, query }: Call) => {
    const { data, meta } = paged(find(shop, bookedEntries(shop, kind), query), query)
    return { data: data.map((found) => showEntry(shop, found)), meta }
  },
  [`POST ${path}`]: (call: Call) => {
    const { shop } = call
    const { total, splits, category_id, party_id, note } = call.read(entryBody)
    checkEntry(shop, kind, { total, splits, category_id, party_id })
    const payments = readPayments(shop, splits)
    const paid = payments.filter((payment) => !isManual(payment))
    // Without a party nobody owes what waits, so that it counts only once it is approved.
    const now = party_id ? total : sum(paid.map((payment) => payment.amount))
    const entry = postEntry(shop, { kind, total: now, paid, category_id, party_id, note })
    if (!party_id) entry.typed_total = money(total)
    for (const payment of payments.filter(isManual)) {
      claimEntryPayment(shop, entry, payment, { is_unbilled: !party_id })
    }
    spendAdvances(shop, party_id)
    trail(call, 'created', subject(entry), {}, { total: money(total), note })
    return answer(shop, entry)
  },
  // The body is the whole entry: what it leaves out, the entry no longer has.
  [`PATCH ${path}/{id}`]: (call: Call) => {
    const { shop, id } = call
    const body = call.read(entryBody)
    const { total, splits, category_id = null, party_id = null, note = null } = body
    const entry = findChangeable(shop, kind, id)
    const before = findEntry(shop, kind, id)
    if (body.paid_before !== undefined && cents(body.paid_before) !== before.paid) {
      throw conflict(`The payments of this ${kind} have changed meanwhile. Close it and open it again.`)
    }
    const date = (kind === 'income' ? body.received_on : body.paid_on) ?? entry.date
    checkEntry(shop, kind, { total, splits, category_id, party_id }, before)
    if (isOpening(entry) && (cents(total) !== before.total || party_id !== entry.party_id)) throw followsParty(kind)
    const pairs = pairPayments(postingsOf(shop, entry), readPayments(shop, splits))
    const waiting = pairs.flatMap(({ payment, isKnown }) => (isManual(payment) && !isKnown ? payment : []))
    const paid = pairs.map(({ payment: { method, ...payment } }) => ({
      ...payment,
      method: { id: method.id, label: method.label },
    }))
    const about = { date, category_id, party_id, note, total: money(total) }
    const isSame = !party_id && isSameMoney(total, sum(splits.map(({ amount }) => amount)), before)
    const typed = isSame ? { total: money(before.total), typed_total: entry.typed_total } : {}
    const correction = { ...about, paid, ...typed }
    trail(call, 'updated', subject(entry), { ...entry, total: money(before.typed) }, about)
    if (waiting.length > 0) {
      const { id: correction_id } = holdCorrection(shop, entry, correction)
      for (const payment of waiting) claimEntryPayment(shop, entry, payment, { correction_id })
    } else correctEntry(shop, entry, correction)
    return answer(shop, entry)
  },
  [`DELETE ${path}/{id}`]: (call: Call) => {
    const entry = findChangeable(call.shop, kind, call.id)
    if (isOpening(entry)) throw followsParty(kind)
    for (const row of withdraw(call.shop, entry)) if (row.was_advance) returnAdvance(call.shop, entry, row)
    spendAdvances(call.shop, entry.party_id)
    entry.typed_total = undefined
    closeLinks(call.shop, kind, entry.id)
    trail(call, 'deleted', subject(entry))
  },
  [`POST ${path}/{id}/payments`]: (call: Call) => {
    const { shop, id, user } = call
    const { entry, due } = findEntry(shop, kind, id)
    const payments = readPayments(shop, call.read(paymentBody).splits)
    const amount = sum(payments.map((payment) => payment.amount))
    if (!(amount > 0)) throw invalid('Enter an amount greater than 0.', { splits: 'Enter an amount.' })
    if (amount > due) throw invalid(tooMuch(shop, due), { splits: tooMuch(shop, due) })
    for (const payment of payments) payEntry(shop, entry, payment, user)
    trail(call, 'updated', subject(entry), {}, { payment: money(amount) })
    return answer(shop, entry)
  },
})

function log({ shop, query }: Call) {
  const kinds: EntryKind[] = ['income', 'expense']
  const [type, status] = ['type', 'status'].map(query.text)
  const [category, party] = ['category_id', 'party_id'].map(query.number)
  const found = kinds
    .filter((kind) => !type || kind === type)
    .flatMap((kind) => find(shop, bookedEntries(shop, kind), query))
    .filter(
      ({ entry, ...figures }) =>
        (!status || figures.status === status) &&
        (!category || entry.category_id === category) &&
        (!party || entry.party_id === party) &&
        within(entry.date, query.text('date_from'), query.text('date_to')),
    )
    .sort((a, b) => b.entry.date.localeCompare(a.entry.date))
  const data = found.map((one): AccountingLogEntry => {
    const { kind, date, created_at } = one.entry
    return { ...showEntry(shop, one), type: kind, date, created_at }
  })
  return { data }
}

export default define({
  routes: {
    ...routesOf('income', '/v1/accounting/incomes'),
    ...routesOf('expense', '/v1/accounting/expenses'),
    'GET /v1/accounting/log': log,
    'GET /v1/accounting/summary': ({ shop, query }) => {
      const kind = query.text('scope') === 'expense' ? 'expense' : 'income'
      const found = bookedEntries(shop, kind)
      // What was paid beyond an entry's total pays no other one.
      const [total, paid, due] = [
        found.map((one) => (isOpening(one.entry) ? 0 : one.total)),
        found.map((one) => one.paid),
        found.map((one) => Math.max(0, one.due)),
      ].map((amounts) => money(sum(amounts)))
      return kind === 'income'
        ? { data: { total_income: total, collected: paid, receivable: due, records: found.length } }
        : { data: { total_expense: total, paid, payable: due, records: found.length } }
    },
  },
  seed: seedBooks,
  after: ['orders', 'accounting-parties', 'payment-methods'],
})
