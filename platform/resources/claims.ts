import type { ManualPaymentClaim } from '@/data/payments/payment-claims'
import type { Call, PublicCall } from '../core/call'
import { define } from '../core/module'
import { notFound } from '../core/refusal'
import { publicAddress, siteOf } from '../engines/orders/order-answers'
import { type ClaimRecord, claims, pendingClaims } from '../records/claims'
import { holdsMedia } from '../records/media'
import { paymentMethods } from '../records/payment-methods'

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
async function showProof({ world, params }: PublicCall) {
  for (const shop of world.shops.values()) {
    const claim = claims(shop).first((one) => one.token === params.token)
    if (!claim?.proof_url) continue
    const picture = await fetch(claim.proof_url)
    return () => picture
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
  begin: (shop) => {
    holdsMedia(shop, () =>
      claims(shop)
        .all()
        .map(({ payable, proof_media_id }) => ({ name: `Proof for ${payable.label}`, media_ids: [proof_media_id] })),
    )
  },
})
