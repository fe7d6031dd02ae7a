import type { MediaRef } from '@/data/catalogue/media'
import { round2, sumMoney, toMoney } from '@/lib/money'

/** A payment as the checkout edits it. */
export interface TenderLine {
  /** Empty while none is chosen. */
  payment_method_id: string
  amount: string
  /** The amount was filled in with the total and follows it. Whoever types an amount leaves this out. */
  follows_total?: boolean
  reference: string
  /** Of a manual method. */
  proof?: MediaRef | null
  transaction_ref?: string
}

/** How what is left to pay is settled: owed by the customer, by a payment link, or on delivery. */
export type RemainderMode = 'credit' | 'link' | 'cod'

/** Where this device keeps the payment method that a checkout begins with. */
export const DEFAULT_METHOD_KEY = 'pos_default_payment_method'

/** The tenders at the total as it is now. */
export const followTotal = (tenders: TenderLine[], total: number) =>
  tenders.map((tender) => (tender.follows_total ? { ...tender, amount: toMoney(total) } : tender))

export const remainingDue = (total: number, tenders: Pick<TenderLine, 'amount'>[]) =>
  Math.max(0, round2(total - sumMoney(tenders.map((tender) => tender.amount))))
