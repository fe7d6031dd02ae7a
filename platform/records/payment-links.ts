import type { EntryKind } from '@/data/books/accounting'
import type { PaymentLink } from '@/data/payments/payment-links'
import { DAY } from '@/lib/time'
import type { Shop } from '../core/world'
import { findEntry } from './books'
import { orders } from './orders'

/** A payment link as it is stored; what it is for, and its address, are added when it is answered. */
export interface LinkRecord extends Omit<PaymentLink, 'payable' | 'is_expired' | 'public_url'> {
  payable_id: number
  /** What it was for when it was made, which outlives an income that is deleted. */
  payable: { label: string; total: string }
  /** The secret part of its address. */
  token: string
  /** The payment by hand that waits until somebody has checked it. */
  claim_id: number | null
}

export const paymentLinks = (shop: Shop) => shop.table<LinkRecord>('payment-links', 'This payment link')

const DAYS_VALID = 7

type NewLink = Pick<LinkRecord, 'payable_type' | 'payable_id' | 'payable' | 'amount'> & Partial<LinkRecord>

export function addLink(shop: Shop, link: NewLink) {
  const created_at = link.created_at ?? shop.stamp()
  return paymentLinks(shop).add({
    gateway: null,
    customer_phone: null,
    customer_email: null,
    status: 'pending',
    created_at,
    expires_at: new Date(new Date(created_at).getTime() + DAYS_VALID * DAY).toISOString(),
    sent_at: null,
    paid_at: null,
    token: crypto.randomUUID(),
    claim_id: null,
    ...link,
  })
}

const isOpen = ({ status }: LinkRecord) => status !== 'paid' && status !== 'cancelled'

/** What is cancelled or deleted can no longer be paid: an order neither by itself nor as the income that it is. */
export function closeLinks(shop: Shop, type: 'order' | EntryKind, id: number) {
  const order = type === 'order' ? orders(shop).get(id) : undefined
  const income = order && findEntry(shop, 'income', order.order_number)
  const isTheirs = ({ payable_type, payable_id }: LinkRecord) =>
    (payable_type === type && payable_id === id) || (payable_type === 'income' && payable_id === income?.id)
  for (const link of paymentLinks(shop).where(isTheirs).filter(isOpen)) link.status = 'cancelled'
}
