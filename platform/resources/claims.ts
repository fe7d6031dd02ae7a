import type { ManualPaymentClaim } from '@/data/payments'
import type { Call, PublicCall } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { notFound } from '../core/refusal'
import type { Shop } from '../core/world'
import { holdsMedia, mediaFiles } from '../engines/media-records'
import { publicAddress, siteOf } from '../engines/order-answers'
import { orders } from '../engines/order-records'
import { paymentMethods } from './payment-methods'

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

/** What somebody has to check. Payments of deleted orders come back with them. */
export const pendingClaims = (shop: Shop) =>
  claims(shop).where(
    ({ status, payable }) =>
      status === 'pending' && !(payable.type === 'order' && orders(shop).get(payable.id)?.archived_at),
  )

export function showClaim(call: Call, claim: ClaimRecord): ManualPaymentClaim {
  const { id, context, status, amount, transaction_ref, proof_url, proof_mime, created_at } = claim
  return {
    id,
    payable: { label: claim.payable.label },
    context,
    status,
    amount,
    payment_method: { label: paymentMethods(call.shop).find(claim.payment_method_id).label },
    transaction_ref,
    proof_url: proof_url && publicAddress(siteOf(call), 'proofs', claim.token),
    proof_mime,
    created_at,
    reviewed_at: claim.reviewed_at,
    review_note: claim.review_note,
  }
}

/** The picture itself: browsers don't open an address that holds a file in a tab of its own. */
function showProof({ world, params }: PublicCall) {
  for (const shop of world.shops.values()) {
    const claim = claims(shop).first((one) => one.token === params.token)
    if (claim?.proof_url) return fetch(claim.proof_url)
  }
  throw notFound('This proof')
}

export default define({
  open: { 'GET /v1/public/proofs/{token}': showProof },
  routes: {
    'GET /v1/accounting/manual-claims': (call) => {
      const { shop, query } = call
      const status = query.text('status') ?? 'pending'
      const found = status === 'pending' ? pendingClaims(shop) : claims(shop).where((claim) => claim.status === status)
      return { data: found.reverse().map((claim) => showClaim(call, claim)) }
    },
  },
  found: (shop) => {
    holdsMedia(shop, () =>
      claims(shop)
        .all()
        .map(({ payable, proof_media_id }) => ({ name: `Proof for ${payable.label}`, media_ids: [proof_media_id] })),
    )
  },
})
