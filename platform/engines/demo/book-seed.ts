/*
 * Gives the demo shop its books beside the orders: parties, income and expenses, payments claimed
 * by hand, and payment links. The entries come first, because one of them, the gift wrapping
 * income, is what the claims and two of the links are about. The newest claim is then handed on,
 * since the last link waits for it. Payment methods, categories and orders with something left to
 * pay must already be there.
 */
import type { EntryKind } from '@/data/books/accounting'
import type { PartyType } from '@/data/books/parties'
import { addDays } from '../../core/clock'
import { cents } from '../../core/money'
import type { Shop } from '../../core/world'
import { type BookEntry, categoryOf, entryLabel, parties } from '../../records/books'
import { type ClaimRecord, claimPayment } from '../../records/claims'
import { addPicture } from '../../records/media'
import { duesOf, placedOrders } from '../../records/orders'
import { addLink, type LinkRecord } from '../../records/payment-links'
import { paymentMethods } from '../../records/payment-methods'
import { postEntry, postPayment } from '../books/book-events'
import { draw } from './drawings'

/**
 * The last column of ROWS refers to these names by exact spelling. A name that differs raises no
 * error; the entry is just posted without a party.
 */
const PARTIES: [name: string, type: PartyType, phone: string | null][] = [
  ['Jahid Hossain', 'employee', '8801711204455'],
  ['Lamia Chowdhury', 'employee', null],
  ['Print & Pack Ltd.', 'vendor', '8801819334421'],
  ['Karim Textiles', 'supplier', '8801713009988'],
  ['Shapla Boutique', 'customer', '8801911778800'],
  ['Rider Mizan', 'courier', '8801622110099'],
  ['House owner', 'other', '8801555443322'],
  ['Rickshaw van', 'manual', null],
]

/** How many days ago, the kind, category, note, total, what was paid of it, by which method, and who. */
type Row = [number, EntryKind, string, string, number, number?, string?, string?]

/**
 * Runs from the oldest entry to the newest and is posted in that order. Where less is paid than
 * the total, the rest stays open: the tailoring of 8500 with 5000 paid leaves 3500. A row without
 * a method has no payment at all, whatever its amount says.
 */
const ROWS: Row[] = [
  [122, 'expense', 'Rent', 'Shop rent', 3000, 3000, 'City Bank', 'House owner'],
  [92, 'expense', 'Rent', 'Shop rent', 3000, 3000, 'City Bank', 'House owner'],
  [90, 'expense', 'Salaries', 'Jahid, weekend shifts', 2000, 2000, 'Cash', 'Jahid Hossain'],
  [75, 'income', 'Services', 'Tailoring for Shapla Boutique', 8500, 5000, 'Cash', 'Shapla Boutique'],
  [62, 'expense', 'Rent', 'Shop rent', 3000, 3000, 'City Bank', 'House owner'],
  [58, 'expense', 'Marketing', 'Boosted posts for Eid', 950, 950, 'bKash Personal'],
  [41, 'expense', 'Other expenses', 'Printed bags and boxes', 1800, 800, 'Cash', 'Print & Pack Ltd.'],
  [33, 'expense', 'Salaries', 'Jahid, weekend shifts', 2000, 2000, 'Cash', 'Jahid Hossain'],
  [32, 'expense', 'Rent', 'Shop rent', 3000, 3000, 'City Bank', 'House owner'],
  [26, 'income', 'Services', 'Gift wrapping for an office', 3400, 0, undefined, 'Shapla Boutique'],
  [19, 'expense', 'Utilities', 'Electricity', 650, 650, 'bKash Personal'],
  [12, 'income', 'Other income', 'Old shelf sold', 1800, 1800, 'Cash'],
  [6, 'expense', 'Delivery', 'Van to the fair', 300, 300, 'Cash', 'Rickshaw van'],
  [3, 'expense', 'Salaries', 'Jahid, weekend shifts', 2000, 1200, 'Cash', 'Jahid Hossain'],
  [2, 'expense', 'Rent', 'Shop rent', 3000, 0, undefined, 'House owner'],
  [1, 'expense', 'Utilities', 'Internet', 500, 500, 'Cash'],
  [0, 'income', 'Services', 'Alterations', 650, 650, 'Cash'],
]

/**
 * Labels are compared exactly. A label that is not found stops the seeding here, rather than
 * letting a payment through without its method.
 */
function methodOf(shop: Shop, label: string) {
  const method = paymentMethods(shop).first((one) => one.label === label)
  if (!method) throw new Error(`There is no payment method ${label}`)
  return method
}

/**
 * Turns "days ago" into the offset that stamp takes. Fractions are used too: 0.5 means half a day
 * back.
 */
const at = (shop: Shop, daysAgo: number) => shop.stamp(-daysAgo)

function seedEntries(shop: Shop) {
  // The parties have to be added before the rows are posted, since each row looks up its party by
  // name to get the id.
  for (const [name, type, phone] of PARTIES) parties(shop).add({ name, type, phone, source_id: null })
  // The entries are returned in the order of ROWS, so that seedBooks can pick one of them by its
  // note.
  return ROWS.map(([daysAgo, kind, category, note, total, amount = 0, label, name]) => {
    return postEntry(shop, {
      kind,
      category_id: categoryOf(shop, kind, category).id,
      party_id: parties(shop).first((party) => party.name === name)?.id,
      note,
      total,
      paid: label ? [{ method: methodOf(shop, label), amount }] : [],
      date: addDays(shop.today(), -daysAgo),
      at: at(shop, daysAgo),
    })
  })
}

/** A page that says "Receipt". */
const PDF = `data:application/pdf;base64,${btoa(`%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R]/Count 1>>endobj
3 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 200]/Contents 4 0 R/Resources<</Font<</F 5 0 R>>>>>>endobj
4 0 obj<</Length 41>>stream
BT /F 24 Tf 90 95 Td (Receipt) Tj ET     
endstream endobj
5 0 obj<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>endobj
trailer<</Root 1 0 R>>`)}`

/** Payments by hand in every state: with a picture, with a document, and without any proof. */
function seedClaims(shop: Shop, income: BookEntry) {
  const method = methodOf(shop, 'bKash Personal')
  // Both files are stored before any claim is made, because a claim refers to its proof by id.
  const picture = addPicture(shop, 'bkash-screenshot.svg', draw('bag', 'pink'), { collection: 'payment_proof' })
  const paper = addPicture(shop, 'bank-slip.pdf', PDF, { collection: 'payment_proof', mime_type: 'application/pdf' })
  // The claims differ only in age, amount, reference and proof. They all belong to the same income
  // entry and the same payment method.
  const claim = (daysAgo: number, amount: number, transaction_ref: string | null, proof_media_id?: number) =>
    claimPayment(shop, {
      payable: { type: 'income', id: income.id, label: income.note ?? '' },
      context: 'income',
      payment_method_id: method.id,
      amount,
      transaction_ref,
      proof_media_id,
      created_at: at(shop, daysAgo),
    })

  const review_note = 'No such transaction in our account'
  // claimPayment knows nothing of a review, so the outcome is written over the claim it returns.
  // This one was made 20 days ago and turned down a day later.
  Object.assign(claim(20, 500, null), { status: 'rejected', reviewed_at: at(shop, 19), review_note })
  Object.assign(claim(8, 1200, 'BK7H2K9QLM', picture.id), { status: 'approved', reviewed_at: at(shop, 7) })
  // Setting a claim to approved only changes its fields. The money is posted separately, with the
  // amount and time of the approval, which leaves 3400 - 1200 = 2200 of the income open.
  postPayment(shop, income, { method, amount: 1200, at: at(shop, 7) })
  claim(1, 900, 'BK9D4M1XPT', picture.id)
  // This claim came in through a payment link, so its context is changed, and seedLinks gets it to
  // tie the waiting link to its id.
  return Object.assign(claim(0.2, 1000, 'EFT-220418', paper.id), { context: 'payment_link' })
}

/** Payment links in every status. */
function seedLinks(shop: Shop, income: BookEntry, claim: ClaimRecord) {
  // Dues are amounts of money, so they are compared in whole cents.
  const open = placedOrders(shop).filter((order) => cents(duesOf(order).due) > 0)
  // The total repeats that of the gift wrapping row in ROWS by hand; the two have to change
  // together.
  const payable = { label: entryLabel(income), total: '3400.00' }
  const forIncome = {
    payable_type: 'income',
    payable_id: income.id,
    payable,
    customer_phone: '8801911778800',
  } as const
  const links: [daysAgo: number, status: LinkRecord['status']][] = [
    [30, 'expired'],
    [5, 'cancelled'],
    [2, 'sent'],
    [0.5, 'pending'],
  ]
  for (const [index, [daysAgo, status]] of links.entries()) {
    // Counts back from the end of the open orders, so each link gets an order of its own. At least
    // four open orders are needed here, one for each status above.
    const order = open[open.length - 1 - index]
    addLink(shop, {
      payable_type: 'order',
      payable_id: order.id,
      payable: { label: order.order_number, total: order.total },
      amount: duesOf(order).due,
      customer_phone: order.recipient_phone,
      status,
      created_at: at(shop, daysAgo),
      sent_at: status === 'pending' ? null : at(shop, daysAgo),
    })
  }
  // The link was paid at the same moment, seven days ago, at which seedClaims approves and posts
  // the 1200.
  const [created_at, paid_at] = [at(shop, 8), at(shop, 7)]
  addLink(shop, { ...forIncome, amount: '1200.00', status: 'paid', created_at, sent_at: created_at, paid_at })
  const waiting = { status: 'awaiting_verification', claim_id: claim.id, created_at: at(shop, 1) } as const
  addLink(shop, { ...forIncome, amount: claim.amount, ...waiting })
}

/** What the demo shop earned and spent besides its orders. */
export function seedBooks(shop: Shop) {
  // The entry is found by the start of its note. If that wording changes in ROWS, no claims and no
  // links are made, and no error tells of it.
  const income = seedEntries(shop).find((entry) => entry.note?.startsWith('Gift wrapping'))
  if (income) seedLinks(shop, income, seedClaims(shop, income))
}
