import { cents, sum } from '../core/money'
import type { Shop } from '../core/world'
import { type BookPayment, postPayment, postTotal } from './book-events'
import { type BookEntry, type BookSplit, type Posting, postingsOf, reverse } from './books'

const worthOf = ({ lines }: Posting) => Math.abs(lines.sales ?? lines.expenses ?? 0)

/** Takes the payment out of a list that a stored one stands for: the very same, or one by the same method. */
function takeOut(payments: BookPayment[], { payment_method_id, amount, transaction_ref }: BookSplit, exactly: boolean) {
  const index = payments.findIndex(
    (one) =>
      one.method.id === payment_method_id &&
      (!exactly ||
        (cents(one.amount) === cents(amount) && (one.transaction_ref ?? null) === (transaction_ref ?? null))),
  )
  return index < 0 ? undefined : payments.splice(index, 1)[0]
}

interface Correction {
  total: number | string
  paid: BookPayment[]
  date: string
}

/**
 * Changes what an entry comes to, how it was paid, and the day it counts for. What stays the same keeps its posting,
 * and payments that were made later keep their day.
 */
export function correctEntry(shop: Shop, entry: BookEntry, { total, paid, date }: Correction) {
  const left = [...paid]
  const held = postingsOf(shop, entry).map((row) => ({
    row,
    same: row.splits.map((split) => takeOut(left, split, true)),
  }))
  const wanted = held.map(({ row, same }) => ({
    row,
    isSame: same.every(Boolean),
    payments: row.splits.flatMap((split, index) => same[index] ?? takeOut(left, split, false) ?? []),
  }))

  for (const { row, payments } of wanted.filter((one) => !worthOf(one.row) && !one.isSame)) {
    reverse(shop, [row])
    for (const payment of payments) postPayment(shop, entry, { ...payment, at: row.created_at })
  }

  const totals = wanted.filter((one) => worthOf(one.row))
  const isSame = totals.every((one) => one.isSame) && left.length === 0 && date === entry.date
  if (isSame && sum(totals.map((one) => worthOf(one.row))) === cents(total)) return
  reverse(
    shop,
    totals.map((one) => one.row),
  )
  entry.date = date
  const first = [...totals.flatMap((one) => one.payments), ...left]
  postTotal(shop, entry, { total, paid: first, at: entry.created_at, on: date })
}
