import type { RecordedSplit } from '@/data/books/entries'
import type { MediaRef } from '@/data/catalogue/media'
import { type Amount, round2, sumMoney, toMoney, toNumber } from '@/lib/money'
import { readAlike } from '@/ui/format'

/** One part of a payment that may be made in several parts. Texts are empty while nothing is chosen or typed. */
export interface PaymentLine {
  payment_method_id: string
  amount: string
  reference: string
  /** The proof and the transaction of a payment by a manual method. */
  proof?: MediaRef | null
  transaction_ref?: string
  /** The payment as it was recorded, where that is corrected. */
  recorded?: RecordedSplit
}

export const BLANK_LINE: PaymentLine = { payment_method_id: '', amount: '', reference: '' }

/** Whether the money is still the same that was recorded, and so needs nobody's approval again. */
export const isAsRecorded = ({ recorded, payment_method_id, amount }: PaymentLine) =>
  recorded !== undefined &&
  String(recorded.payment_method_id) === payment_method_id &&
  toNumber(recorded.amount) === toNumber(amount)

/** Whether a sum is left that anybody can be asked for. */
export const isOwed = (left: Amount) => toNumber(left) > 0 && !readAlike(left, 0)

/** What is paid by whoever types an amount: all of it, where that reads like the amount that is asked for. */
export const exactAmount = (asked: Amount, typed: Amount) => toNumber(readAlike(asked, typed) ? asked : typed)

/** The same for a payment in several parts, as they are sent. What was recorded before stays as it is. */
export function exactLines<Line extends Pick<PaymentLine, 'amount' | 'recorded'>>(
  asked: Amount,
  lines: Line[],
): Line[] {
  const typed = sumMoney(lines.map(({ amount }) => amount))
  const missing = round2(exactAmount(asked, typed) - typed)
  const paid = lines.filter(({ amount, recorded }) => toNumber(amount) > 0 && !recorded)
  const last = missing === 0 ? undefined : paid[paid.length - 1]
  return lines.map((line) => (line === last ? { ...line, amount: toMoney(toNumber(line.amount) + missing) } : line))
}

/** `difference` is below zero while something is still due, and above it when change must be given back. */
export function settle(total: Amount, lines: PaymentLine[]) {
  const due = toNumber(total)
  const paid = sumMoney(lines.map((line) => line.amount))
  return { due, paid, difference: round2(exactAmount(due, paid) - due) }
}
