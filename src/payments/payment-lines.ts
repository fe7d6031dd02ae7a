import type { RecordedSplit } from '@/data/books/entries'
import type { MediaRef } from '@/data/catalogue/media'
import { type Amount, round2, sumMoney, toNumber } from '@/lib/money'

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

/** `difference` is below zero while something is still due, and above it when change must be given back. */
export function settle(total: Amount, lines: PaymentLine[]) {
  const due = toNumber(total)
  const paid = sumMoney(lines.map((line) => line.amount))
  return { due, paid, difference: round2(paid - due) }
}
