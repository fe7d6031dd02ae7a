import type { MediaRef } from '@/data/catalogue/media'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { toMoney, toNumber } from '@/lib/money'
import { keyOfStore } from '@/lib/session'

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

export const DEFAULT_METHOD_KEY = 'pos_default_payment_method'

/** The payment method that a checkout begins with on this device. */
export const defaultMethod = () => localStorage.getItem(keyOfStore(DEFAULT_METHOD_KEY))

/** Whether the money has come, as its proof or transaction says. A reference to cash is only a note. */
export function hasCome(tender: TenderLine, methods: PaymentMethod[]) {
  const { payment_method_id, amount, reference, proof, transaction_ref } = tender
  const isCash = methods.some(({ id, type }) => type === 'cash' && String(id) === payment_method_id)
  return toNumber(amount) > 0 && Boolean(proof || transaction_ref?.trim() || (!isCash && reference.trim()))
}

/** The tenders at the total as it is now. What is added once the money has come is not paid by it. */
export const followTotal = (tenders: TenderLine[], total: number, methods: PaymentMethod[]) =>
  tenders.map((tender) =>
    tender.follows_total && !hasCome(tender, methods) ? { ...tender, amount: toMoney(total) } : tender,
  )
