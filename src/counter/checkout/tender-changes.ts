import type { TenderLine } from '@/counter/sale/tenders'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { toMoney, toNumber } from '@/lib/money'
import { BLANK_LINE, settle } from '@/payments/payment-lines'
import { isBarcodeAmount } from '@/ui/scan/barcode'

/** What the tenders leave open, and what goes back to the customer. */
export function remainderOf(total: number, tenders: TenderLine[]) {
  const { difference } = settle(total, tenders)
  return { remaining: Math.max(0, -difference), change: Math.max(0, difference) }
}

/** Nobody gets so much back: the amount is a code that was scanned into its field. */
export const isBarcodeFor = (total: number, { amount }: TenderLine) =>
  isBarcodeAmount(toMoney(toNumber(amount) - total))

/** Cash mostly comes in full notes: the total itself, and the next hundred, five hundred and thousand. */
export function quickCash(total: number): number[] {
  if (total <= 0) return []
  const notes = [100, 500, 1000].map((step) => Math.ceil(total / step) * step)
  return [...new Set([total, ...notes])]
}

/** There is always a first line to type into. */
export const shownTenders = (tenders: TenderLine[]): TenderLine[] => (tenders.length > 0 ? tenders : [BLANK_LINE])

const inFull = (total: number) => ({ amount: toMoney(total), follows_total: true })

/** The first line moves to another method, and leaves the old one's proof behind. Alone, it pays everything. */
export function payBy(tenders: TenderLine[], payment_method_id: string, total: number): TenderLine[] {
  const [{ amount, reference, follows_total }, ...splits] = shownTenders(tenders)
  const paid = splits.length === 0 ? inFull(total) : { amount, follows_total }
  return [{ payment_method_id, reference, ...paid }, ...splits]
}

/** Pays the first line with an amount in notes; the exact one goes on following the total. */
export function payCash(tenders: TenderLine[], amount: number, total: number): TenderLine[] {
  const [first, ...splits] = shownTenders(tenders)
  return [{ ...first, ...inFull(amount), follows_total: amount === total }, ...splits]
}

/** Nothing is paid now but the splits: the courier collects the rest. */
export function payOnDelivery(tenders: TenderLine[], methods: PaymentMethod[]): TenderLine[] {
  const [{ payment_method_id, reference }, ...splits] = shownTenders(tenders)
  return [{ payment_method_id: payment_method_id || firstOf(methods), amount: '', reference }, ...splits]
}

/** Another payment takes what is left, and the others stay at what they are. */
export const splitRest = (tenders: TenderLine[], methods: PaymentMethod[], remaining: number): TenderLine[] => [
  ...shownTenders(tenders).map((tender) => ({ ...tender, follows_total: false })),
  { ...BLANK_LINE, payment_method_id: firstOf(methods), amount: toMoney(remaining) },
]

export const paysNothingNow = (tenders: TenderLine[]) => toNumber(tenders[0]?.amount) <= 0

export const firstOf = (methods: PaymentMethod[]) => String(methods[0]?.id ?? '')
