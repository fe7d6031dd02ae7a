import type { ManualPaymentClaim } from '@/data/payments/payment-claims'
import { money } from '../core/money'
import type { Shop } from '../core/world'
import { mediaFiles } from './media'

export interface ClaimRecord extends Omit<ManualPaymentClaim, 'payable' | 'payment_method'> {
  payable: { type: 'order' | 'income' | 'expense'; id: number; label: string }
  /** Its income or expense counts only together with it. */
  is_unbilled: boolean
  /** The correction of an income or an expense that it belongs to. */
  correction_id: number | null
  /** The pending payment of the order. */
  payment_id: number | null
  payment_method_id: number
  proof_media_id: number | null
  /** By which its proof can be opened. */
  token: string
}

export const claims = (shop: Shop) => shop.table<ClaimRecord>('payment-claims', 'This payment')

type NewClaim = Pick<ClaimRecord, 'payable' | 'context' | 'payment_method_id'> & {
  amount: number | string
  payment_id?: number
  transaction_ref?: string | null
  is_unbilled?: boolean
  correction_id?: number
  proof_media_id?: number | null
  created_at?: string
}

/** Holds a payment by a manual method, which counts nowhere until somebody has checked it. */
export function claimPayment(shop: Shop, { amount, proof_media_id, created_at, ...claim }: NewClaim) {
  const proof = mediaFiles(shop).get(proof_media_id)
  return claims(shop).add({
    ...claim,
    payment_id: claim.payment_id ?? null,
    is_unbilled: claim.is_unbilled ?? false,
    correction_id: claim.correction_id ?? null,
    transaction_ref: claim.transaction_ref ?? null,
    amount: money(amount),
    status: 'pending',
    proof_media_id: proof?.id ?? null,
    proof_url: proof?.url ?? null,
    proof_mime: proof?.mime_type ?? null,
    token: crypto.randomUUID(),
    created_at: created_at ?? shop.stamp(),
    reviewed_at: null,
    review_note: null,
  })
}

/** What somebody has to check, also for an order that was deleted: the money may have arrived. */
export const pendingClaims = (shop: Shop) => claims(shop).where(({ status }) => status === 'pending')
