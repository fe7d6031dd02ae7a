import type { EntryKind } from '@/data/books/accounting'
import { cents, sum } from '../../core/money'
import { invalid } from '../../core/refusal'
import type { Shop } from '../../core/world'
import {
  type BookEntry,
  type BookSplit,
  entries,
  isOpening,
  type Posting,
  postings,
  postingsOf,
  reverse,
} from '../../records/books'
import { type ClaimRecord, claims } from '../../records/claims'
import { tooMuch } from './amount-text'
import { type BookPayment, postPayment, postTotal, returnAdvance } from './book-events'
import { spendAdvances } from './entry-payments'

const worthOf = ({ lines }: Posting) => Math.abs(lines.sales ?? lines.expenses ?? 0)

/** A payment that was made, and what of it the payments of a correction leave over. */
interface Stored {
  row: Posting
  split: BookSplit
  rest: number
  isTaken: boolean
}

const isByMethod = ({ split }: Stored, { method }: BookPayment) => split.payment_method_id === method.id
const isUnchanged = (stored: Stored, payment: BookPayment) =>
  isByMethod(stored, payment) && cents(stored.split.amount) === cents(payment.amount)

/** For which payment another one may stand, the surest first. The last is a part of one that was made in one piece. */
const LIKENESS: ((stored: Stored, payment: BookPayment) => boolean)[] = [
  (stored, payment) => !stored.isTaken && isUnchanged(stored, payment),
  (stored, payment) => !stored.isTaken && isByMethod(stored, payment),
  (stored) => !stored.isTaken,
  (stored, { amount }) => stored.rest >= cents(amount),
]

/** The payments of a correction, each with the stored one that it stands for, whose reference and proof it keeps. */
export function pairPayments<Payment extends BookPayment>(rows: Posting[], payments: Payment[]) {
  const stored = rows.flatMap((row) =>
    row.splits.map((split): Stored => ({ row, split, rest: cents(split.amount), isTaken: false })),
  )
  const found = new Map<Payment, Stored>()
  for (const isLike of LIKENESS) {
    for (const payment of payments.filter((one) => !found.has(one))) {
      const before = stored.find((one) => isLike(one, payment))
      if (!before) continue
      Object.assign(before, { isTaken: true, rest: cents(before.rest - cents(payment.amount)) })
      found.set(payment, before)
    }
  }
  return payments.map((payment) => {
    const before = found.get(payment)
    const known = before && isByMethod(before, payment) ? before.split : undefined
    const transaction_ref = payment.transaction_ref || known?.transaction_ref
    const proof_media_id = payment.proof_media_id || known?.proof_media_id
    return {
      payment: { ...payment, transaction_ref, proof_media_id },
      row: before?.row,
      /** Nothing about the money has changed: whoever has checked it needn't do so again. */
      isKnown: before !== undefined && isUnchanged(before, payment),
      isSame: known?.transaction_ref === transaction_ref && known?.proof_media_id === proof_media_id,
    }
  })
}

export interface Correction extends Pick<BookEntry, 'date' | 'category_id' | 'party_id' | 'note' | 'typed_total'> {
  total: number | string
  paid: BookPayment[]
}

/**
 * Changes what an entry says, what it comes to, and how it was paid. What stays the same keeps its posting, what stands
 * for another payment takes its day, and what was paid on top counts from now on. Nothing after `last` is touched.
 */
export function correctEntry(
  shop: Shop,
  entry: BookEntry,
  { total, paid, date, category_id, party_id, note, typed_total }: Correction,
  last = Number.POSITIVE_INFINITY,
) {
  const rows = postingsOf(shop, entry).filter((row) => row.id <= last)
  const pairs = pairPayments(rows, paid)
  const held = rows.map((row) => {
    const theirs = pairs.filter((pair) => pair.row === row)
    const isSame = theirs.length === row.splits.length && theirs.every((one) => one.isKnown && one.isSame)
    return { row, isSame, payments: theirs.map(({ payment }) => payment) }
  })
  const totals = held.filter(({ row }) => worthOf(row))
  const isSame = totals.every((one) => one.isSame) && date === entry.date
  const { kind, party_id: payee } = entry
  Object.assign(entry, { date, category_id, party_id, note, typed_total })

  // What was owed before the books began follows the record of whoever owed it; only its payments are corrected here.
  if (!isOpening(entry) && (!isSame || sum(totals.map(({ row }) => worthOf(row))) !== cents(total))) {
    reverse(
      shop,
      totals.map(({ row }) => row),
    )
    const first = totals.flatMap(({ payments }) => payments)
    postTotal(shop, entry, { total, paid: first, at: entry.created_at, on: date })
  }
  for (const { row, payments } of held.filter((one) => !worthOf(one.row) && !one.isSame)) {
    reverse(shop, [row])
    const { note, created_at: at, was_advance } = row
    for (const payment of payments) postPayment(shop, entry, { ...payment, note, at, was_advance })
    const rest = cents(sum(row.splits.map(({ amount }) => amount)) - sum(payments.map(({ amount }) => amount)))
    if (was_advance && rest > 0) returnAdvance(shop, { kind, party_id: payee }, row, rest)
  }
  for (const { payment } of pairs.filter(({ row }) => !row)) postPayment(shop, entry, payment)
  for (const id of new Set([payee, party_id])) spendAdvances(shop, id)
}

/** A correction with payments by hand, which counts as a whole once all of them were approved. */
interface WaitingCorrection extends Correction {
  id: number
  kind: EntryKind
  entry_id: number
  /** The last posting that it knows of. */
  last: number
}

const corrections = (shop: Shop) => shop.table<WaitingCorrection>('entry-corrections', 'This correction')

/** Leaves an entry as it is until somebody has checked the payments of its correction. */
export const holdCorrection = (shop: Shop, { id: entry_id, kind }: BookEntry, correction: Correction) =>
  corrections(shop).add({ ...correction, kind, entry_id, last: postings(shop).newest()[0]?.id ?? 0 })

/** The last approval exchanges what the entry says for what it was corrected to. One refusal drops all of it. */
export function reviewCorrection(shop: Shop, claim: ClaimRecord, isApproved: boolean) {
  const correction = corrections(shop).find(claim.correction_id)
  const others = claims(shop).where((one) => one.correction_id === correction.id && one !== claim)
  if (isApproved && others.some(({ status }) => status === 'pending')) return
  if (isApproved) {
    const { kind, entry_id, last, total, paid } = correction
    const entry = entries(shop, kind).find(entry_id)
    const since = postingsOf(shop, entry).filter((row) => row.id > last)
    const due = cents(total) - sum(since.flatMap(({ splits }) => splits).map(({ amount }) => amount))
    if (sum(paid.map(({ amount }) => amount)) > due) {
      throw invalid(`${tooMuch(shop, Math.max(0, due))} Reject this payment, and correct the ${kind} again.`)
    }
    correctEntry(shop, entry, correction, last)
  } else {
    const review_note = 'Another payment of the same correction was rejected.'
    for (const other of others) Object.assign(other, { status: 'rejected', reviewed_at: shop.stamp(), review_note })
  }
  corrections(shop).remove(correction.id)
}
