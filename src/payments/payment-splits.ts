import type { PaymentSplit } from '@/data/books/entries'
import { type Amount, round2, sumMoney, toNumber } from '@/lib/money'
import { exactLines, type PaymentLine } from '@/payments/payment-lines'

export const sumOf = (lines: PaymentLine[]) => sumMoney(lines.map((line) => line.amount))

/** What the lines leave open of the target. */
export const remainingOf = (lines: PaymentLine[], target: Amount) => round2(toNumber(target) - sumOf(lines))

/** Whether the lines make up the target or, unless they must be exact, a part of it. */
export function isSplitValid(lines: PaymentLine[], target: Amount, allowZero = false, exact = true) {
  const isNothing = sumOf(lines) === 0
  if (isNothing) return allowZero
  const remaining = remainingOf(exactLines(target, lines), target)
  return exact ? remaining === 0 : remaining >= 0
}

/** The lines as the server takes them. */
export const toSplits = (lines: PaymentLine[]): PaymentSplit[] =>
  lines
    .filter((line) => toNumber(line.amount) > 0)
    .map(({ payment_method_id, amount, reference, proof, transaction_ref }) => ({
      payment_method_id: Number(payment_method_id) || undefined,
      amount: toNumber(amount),
      proof_media_id: proof?.id,
      transaction_ref: transaction_ref || reference || undefined,
    }))
