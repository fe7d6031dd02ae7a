import { useRef } from 'react'
import type { FulfillmentStatus } from '@/data/order-status'
import { type OrderId, type OrderPaymentInput, useRecordOrderPayment, useUpdateOrder } from '@/data/orders'

/**
 * Completes an order, with its last payment when one is given. A payment that went through is never sent again, even
 * when the order could not be completed after it and the user presses the button once more.
 */
export function useCompleteOrder(orderId: OrderId) {
  const pay = useRecordOrderPayment(orderId)
  const update = useUpdateOrder(orderId)
  const isPaid = useRef(false)
  return {
    isPending: pay.isPending || update.isPending,
    startOver: () => {
      isPaid.current = false
    },
    complete: async (fulfillment_status: FulfillmentStatus, payment?: OrderPaymentInput) => {
      if (payment && !isPaid.current) {
        await pay.mutateAsync(payment)
        isPaid.current = true
      }
      await update.mutateAsync({ status: 'completed', fulfillment_status })
    },
  }
}
