import type { AccountingLogEntry, EntryInput, EntryKind, PaymentSplit } from '@/data/accounting'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { matches, paged, type Query, within } from '../core/query'
import { invalid, notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { bookedEntries, type EntryFigures, showEntry } from '../engines/book-figures'
import { seedBooks } from '../engines/book-seed'
import { type BookEntry, categories, parties, postEntry, postPayment, postTotal, reverseEntry } from '../engines/books'
import { closeLinks } from '../engines/link-records'
import { claimPayment } from './claims'
import { paymentMethods } from './payment-methods'

const labelOf = ({ id, kind, note }: BookEntry) => note || `${kind === 'income' ? 'Income' : 'Expense'} #${id}`

const subject = (entry: BookEntry) => ({ type: entry.kind, id: entry.id, label: labelOf(entry) })

function findEntry(shop: Shop, kind: EntryKind, id: number) {
  const found = bookedEntries(shop, kind).find(({ entry }) => entry.id === id)
  if (!found) throw notFound(`This ${kind}`)
  return found
}

/** Only what somebody typed can be changed; the rest follows its order or purchase. */
function findTyped(shop: Shop, kind: EntryKind, id: number) {
  const found = findEntry(shop, kind, id)
  if (found.entry.reference_number) throw invalid(`This ${kind} follows ${found.entry.reference_number}.`)
  return found
}

function checkEntry(shop: Shop, kind: EntryKind, { total, splits, category_id, party_id }: EntryInput) {
  const paid = sum(splits.map((split) => split.amount))
  if (!(cents(total) > 0)) throw invalid('Enter a total greater than 0.', { total: 'Enter a total greater than 0.' })
  if (paid > cents(total)) throw invalid('The payments are more than the total.', { splits: 'More than the total.' })
  if (paid < cents(total) && !party_id) {
    throw invalid('Choose a party for the amount that stays due.', { party_id: 'Choose a party.' })
  }
  if (party_id) parties(shop).find(party_id)
  if (categories(shop).get(category_id)?.kind !== kind) {
    throw invalid(`Choose an ${kind} category.`, { category_id: 'Choose a category.' })
  }
}

/** The payments that count at once, and those by hand that wait until somebody has checked them. */
function sortPayments(shop: Shop, splits: PaymentSplit[], known: EntryFigures['splits'] = []) {
  const left = [...known]
  const payments = splits.map((split) => {
    if (!split.payment_method_id) throw invalid('Choose a payment method.', { splits: 'Choose a payment method.' })
    const method = paymentMethods(shop).find(split.payment_method_id)
    const index = left.findIndex(
      (one) => one.payment_method_id === method.id && cents(one.amount) === cents(split.amount),
    )
    if (index >= 0) left.splice(index, 1)
    return { ...split, method, waits: method.type === 'manual' && index < 0 }
  })
  return { counted: payments.filter((one) => !one.waits), waiting: payments.filter((one) => one.waits) }
}

type Waiting = ReturnType<typeof sortPayments>['waiting']

function claim(shop: Shop, entry: BookEntry, waiting: Waiting) {
  for (const { method, amount, transaction_ref, proof_media_id } of waiting) {
    claimPayment(shop, {
      payable: { type: entry.kind, id: entry.id, label: labelOf(entry) },
      context: entry.kind,
      payment_method_id: method.id,
      amount,
      transaction_ref,
      proof_media_id,
    })
  }
}

const answer = (shop: Shop, { kind, id }: BookEntry) => ({ data: showEntry(shop, findEntry(shop, kind, id)) })

const find = (shop: Shop, found: EntryFigures[], query: Query) => {
  const search = query.text('search')
  return found.filter(({ entry }) =>
    matches(
      search,
      entry.note,
      entry.reference_number,
      parties(shop).get(entry.party_id)?.name,
      categories(shop).get(entry.category_id)?.name,
    ),
  )
}

/** Both kinds of entries answer alike. */
const routesOf = (kind: EntryKind, path: string) => ({
  [`GET ${path}`]: ({ shop, query }: Call) => {
    const { data, meta } = paged(find(shop, bookedEntries(shop, kind), query), query)
    return { data: data.map((found) => showEntry(shop, found)), meta }
  },
  [`POST ${path}`]: (call: Call) => {
    const { shop } = call
    const { total, splits = [], category_id, party_id, note } = call.body as EntryInput
    checkEntry(shop, kind, { total, splits, category_id, party_id })
    const { counted, waiting } = sortPayments(shop, splits)
    const entry = postEntry(shop, { kind, total, paid: counted, category_id, party_id, note })
    claim(shop, entry, waiting)
    trail(call, 'created', subject(entry), {}, { total: money(total), note })
    return answer(shop, entry)
  },
  [`PATCH ${path}/{id}`]: (call: Call) => {
    const { shop, id, body } = call
    const before = findTyped(shop, kind, id)
    const { entry } = before
    const { total = before.total, splits = before.splits.map((one) => ({ ...one, amount: cents(one.amount) })) } = body
    const { category_id = entry.category_id, party_id = entry.party_id, note = entry.note } = body
    const date = (kind === 'income' ? body.received_on : body.paid_on) ?? entry.date
    checkEntry(shop, kind, { total, splits, category_id, party_id })
    const { counted, waiting } = sortPayments(shop, splits, before.splits)
    const old = { ...entry, total: money(before.total) }
    reverseEntry(shop, entry)
    Object.assign(entry, { category_id, party_id, note, date })
    postTotal(shop, entry, { total, paid: counted })
    claim(shop, entry, waiting)
    trail(call, 'updated', subject(entry), old, { ...entry, total: money(total) })
    return answer(shop, entry)
  },
  [`DELETE ${path}/{id}`]: (call: Call) => {
    const { entry } = findTyped(call.shop, kind, call.id)
    reverseEntry(call.shop, entry)
    closeLinks(call.shop, kind, entry.id)
    trail(call, 'deleted', subject(entry))
  },
  [`POST ${path}/{id}/payments`]: (call: Call) => {
    const { shop, id, body } = call
    const { entry, due } = findEntry(shop, kind, id)
    const { counted, waiting } = sortPayments(shop, body.splits ?? [])
    const amount = sum([...counted, ...waiting].map((split) => split.amount))
    if (!(amount > 0)) throw invalid('Enter an amount greater than 0.', { splits: 'Enter an amount.' })
    if (amount > due) throw invalid(`Only ৳${money(due)} is due.`, { splits: `Only ৳${money(due)} is due.` })
    for (const payment of counted) postPayment(shop, entry, payment)
    claim(shop, entry, waiting)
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
      const [total, paid, due] = (['total', 'paid', 'due'] as const).map((name) =>
        money(sum(found.map((one) => one[name]))),
      )
      return kind === 'income'
        ? { data: { total_income: total, collected: paid, receivable: due, records: found.length } }
        : { data: { total_expense: total, paid, payable: due, records: found.length } }
    },
  },
  seed: seedBooks,
  after: ['orders', 'accounting-parties', 'payment-methods'],
})
