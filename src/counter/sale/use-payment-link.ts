import { toast } from 'sonner'
import type { OrderCustomer } from '@/data/orders'
import { useCreatePaymentLink, useSendPaymentLink } from '@/data/payments'
import { errorText } from '@/lib/api'

interface Owed {
  orderId: number
  amount: number
  customer?: Partial<Pick<OrderCustomer, 'phone' | 'email'>> | null
}

/** Makes a payment link for what an order still owes, hands its address on, and sends it to the customer. */
export function usePaymentLink(onMade: (orderId: number, url: string) => void) {
  const create = useCreatePaymentLink({})
  const send = useSendPaymentLink({})
  return async ({ orderId, amount, customer }: Owed, failed: string) => {
    try {
      const { data: link } = await create.mutateAsync({
        payable_type: 'order',
        payable_id: orderId,
        amount,
        customer_phone: customer?.phone ?? undefined,
        customer_email: customer?.email ?? undefined,
      })
      onMade(orderId, link.public_url)
      await send.mutateAsync(link.id)
      toast.success('Payment link sent to customer')
    } catch (error) {
      toast.error(errorText(error, failed))
    }
  }
}
