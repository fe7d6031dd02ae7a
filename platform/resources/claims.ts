import type { MediaFile } from '@/data/media'
import type { ManualPaymentClaim } from '@/data/payments'
import { trail } from '../core/activity'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money } from '../core/money'
import { invalid } from '../core/refusal'
import type { Shop } from '../core/world'
import { entries, postCollection, postPayment } from '../engines/books'
import { customers } from '../engines/customer-records'
import { orders } from '../engines/order-records'
import { notify } from './notifications'
import { paymentMethods } from './payment-methods'

interface ClaimRecord extends Omit<ManualPaymentClaim, 'payable' | 'payment_method'> {
  payable: { type: 'order' | 'income' | 'expense'; id: number; label: string }
  /** The pending payment of the order. */
  payment_id: number | null
  payment_method_id: number
}

const claims = (shop: Shop) => shop.table<ClaimRecord>('payment-claims', 'This payment')

type NewClaim = Pick<ClaimRecord, 'payable' | 'context' | 'payment_method_id'> & {
  amount: number | string
  payment_id?: number
  transaction_ref?: string | null
  proof_media_id?: number | null
  created_at?: string
}

/** Holds a payment by a manual method, which counts nowhere until somebody has checked it. */
export function claimPayment(shop: Shop, { amount, proof_media_id, created_at, ...claim }: NewClaim) {
  const proof = shop.table<MediaFile>('media').get(proof_media_id)
  return claims(shop).add({
    ...claim,
    payment_id: claim.payment_id ?? null,
    transaction_ref: claim.transaction_ref ?? null,
    amount: money(amount),
    status: 'pending',
    proof_url: proof?.url ?? null,
    proof_mime: proof?.mime_type ?? null,
    created_at: created_at ?? shop.stamp(),
    reviewed_at: null,
    review_note: null,
  })
}

export const pendingClaims = (shop: Shop) => claims(shop).where((claim) => claim.status === 'pending')

const show = (shop: Shop, { payable, payment_method_id, ...claim }: ClaimRecord): ManualPaymentClaim => ({
  ...claim,
  payable: { label: payable.label },
  payment_method: { label: paymentMethods(shop).find(payment_method_id).label },
})

/** Lets an approved payment count. */
function settle(shop: Shop, { payable, payment_id, payment_method_id, amount }: ClaimRecord) {
  const method = paymentMethods(shop).find(payment_method_id)
  if (payable.type !== 'order')
    return postPayment(shop, entries(shop, payable.type).find(payable.id), { method, amount })

  const order = orders(shop).find(payable.id)
  const payment = order.payments.find((one) => one.id === payment_id)
  if (payment) Object.assign(payment, { status: 'completed', paid_at: shop.stamp() })
  const customer = customers(shop).get(order.customer_id)
  const party = customer && ({ ...customer, type: 'customer' } as const)
  postCollection(shop, { reference: order.order_number, amount, method, party })
  notify(shop, 'payment.received', `Payment ${amount} received for order ${order.order_number}`, {
    type: 'order',
    id: order.id,
  })
}

/** A rejected payment no longer waits on its order. */
function drop(shop: Shop, { payable, payment_id }: ClaimRecord) {
  const order = payable.type === 'order' ? orders(shop).find(payable.id) : undefined
  if (order) order.payments = order.payments.filter((one) => one.id !== payment_id)
}

/** A claim is reviewed once. */
function review(call: Call, status: 'approved' | 'rejected') {
  const { shop, id, body } = call
  const claim = claims(shop).find(id)
  if (claim.status !== 'pending') throw invalid(`This payment has already been ${claim.status}.`)
  if (status === 'approved') settle(shop, claim)
  else drop(shop, claim)
  const changes = { status, reviewed_at: shop.stamp(), review_note: body.note ?? null }
  trail(call, 'updated', { type: 'manual_payment', id, label: claim.payable.label }, claim, changes)
  return { data: show(shop, claims(shop).change(id, changes)) }
}

export default define({
  routes: {
    'GET /v1/accounting/manual-claims': ({ shop, query }) => {
      const status = query.text('status') ?? 'pending'
      return {
        data: claims(shop)
          .newest()
          .filter((claim) => claim.status === status)
          .map((claim) => show(shop, claim)),
      }
    },
    'POST /v1/accounting/manual-claims/{id}/approve': (call) => review(call, 'approved'),
    'POST /v1/accounting/manual-claims/{id}/reject': (call) => review(call, 'rejected'),
  },
})
