import type { PaymentSplit } from '@/data/books/entries'
import type { OrderPaymentInput } from '@/data/orders/orders'
import * as s from '../../core/shape'

/** A payment of an order. */
export const orderPayment = s.body<OrderPaymentInput>({
  method: s.or(s.text, 'Cash'),
  payment_method_id: s.or(s.id, null),
  amount: s.amount,
  reference: s.maybe(s.text),
  notes: s.maybe(s.text),
  proof_media_id: s.maybe(s.id),
  transaction_ref: s.maybe(s.text),
})

/** How something is paid, by one method or several. */
export const paymentSplits = s.or(
  s.list(
    s.body<PaymentSplit>({
      payment_method_id: s.maybe(s.id),
      amount: s.amount,
      proof_media_id: s.maybe(s.id),
      transaction_ref: s.maybe(s.text),
    }),
  ),
  [],
)
