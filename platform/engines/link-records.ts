import type { PaymentLink } from '@/data/payments'
import type { Shop } from '../core/world'

/** A payment link as it is stored; what it is for, and its address, are added when it is answered. */
export interface LinkRecord extends Omit<PaymentLink, 'payable' | 'is_expired' | 'public_url'> {
  payable_id: number
  /** The secret part of its address. */
  token: string
  /** The payment by hand that waits until somebody has checked it. */
  claim_id: number | null
}

export const paymentLinks = (shop: Shop) => shop.table<LinkRecord>('payment-links', 'This payment link')

const isOpen = ({ status }: LinkRecord) => status !== 'paid' && status !== 'cancelled'

/** What is cancelled or deleted can no longer be paid. */
export function closeLinks(shop: Shop, payable_type: string, payable_id: number) {
  const theirs = paymentLinks(shop).where(
    (link) => link.payable_type === payable_type && link.payable_id === payable_id,
  )
  for (const link of theirs.filter(isOpen)) link.status = 'cancelled'
}
