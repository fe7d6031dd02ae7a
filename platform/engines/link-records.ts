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

const DAYS_VALID = 7

type NewLink = Pick<LinkRecord, 'payable_type' | 'payable_id' | 'amount'> & Partial<LinkRecord>

export function addLink(shop: Shop, link: NewLink) {
  const created_at = link.created_at ?? shop.stamp()
  return paymentLinks(shop).add({
    gateway: null,
    customer_phone: null,
    customer_email: null,
    status: 'pending',
    created_at,
    expires_at: new Date(new Date(created_at).getTime() + DAYS_VALID * 86_400_000).toISOString(),
    sent_at: null,
    paid_at: null,
    token: crypto.randomUUID(),
    claim_id: null,
    ...link,
  })
}

const isOpen = ({ status }: LinkRecord) => status !== 'paid' && status !== 'cancelled'

/** What is cancelled or deleted can no longer be paid. */
export function closeLinks(shop: Shop, payable_type: string, payable_id: number) {
  const theirs = paymentLinks(shop).where(
    (link) => link.payable_type === payable_type && link.payable_id === payable_id,
  )
  for (const link of theirs.filter(isOpen)) link.status = 'cancelled'
}
