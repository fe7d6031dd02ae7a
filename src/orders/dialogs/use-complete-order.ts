import { useState } from 'react'
import type { FulfillmentStatus } from '@/data/orders/order-status'
import { type OrderId, type OrderPaymentInput, useRecordOrderPayment, useUpdateOrder } from '@/data/orders/orders'

/**
 * Completes an order, with its last payment when one is given. When the payment went through and the rest did not, the
 * next try sends only the rest: nobody is booked as having paid twice.
 */
export function useCompleteOrder(orderId: OrderId) {
  const pay = useRecordOrderPayment(orderId, { failed: 'Update failed' })
  const update = useUpdateOrder(orderId, { done: 'Order completed', failed: 'Update failed' })
  const [isPaid, setPaid] = useState(false)
  return {
    isPending: pay.isPending || update.isPending,
    /** An earlier try recorded the payment. */
    isPaid,
    startOver: () => setPaid(false),
    complete: async (fulfillment_status: FulfillmentStatus | undefined, payment?: OrderPaymentInput) => {
      if (payment && !isPaid) await pay.mutateAsync(payment)
      try {
        await update.mutateAsync({ status: 'completed', fulfillment_status })
      } catch (error) {
        if (payment) setPaid(true)
        throw error
      }
    },
  }
}
