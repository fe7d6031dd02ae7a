import { lostNote, tellFailure } from '@/data/lost-answer'
import type { OrderCustomer } from '@/data/orders/orders'
import { useCreatePaymentLink, useSendPaymentLink } from '@/data/payments/payment-links'
import { errorText } from '@/lib/api'
import { toast } from '@/lib/toast'

interface Owed {
  orderId: number
  amount: number
  customer?: Partial<Pick<OrderCustomer, 'phone' | 'email'>> | null
}

/**
 * Makes a payment link for what an order still owes, hands its address on, and sends it to the customer. A link that
 * could not be sent, as to a guest without phone and e-mail, is there to be copied.
 */
export function usePaymentLink(onMade: (orderId: number, url: string) => void) {
  const create = useCreatePaymentLink({})
  const send = useSendPaymentLink({})
  return async ({ orderId, amount, customer }: Owed, failed: string) => {
    let isMade = false
    try {
      const { data: link } = await create.mutateAsync({
        payable_type: 'order',
        payable_id: orderId,
        amount,
        customer_phone: customer?.phone ?? undefined,
        customer_email: customer?.email ?? undefined,
      })
      onMade(orderId, link.public_url)
      isMade = true
      await send.mutateAsync(link.id)
      toast.success('Payment link sent to customer')
    } catch (error) {
      if (isMade) {
        toast.warning('The payment link was made but not sent — copy it from the receipt', {
          description: errorText(error, lostNote(error) ?? '') || undefined,
        })
      } else tellFailure(error, failed)
    }
  }
}
