import { type ChangeWords, type One, useChange, WALLET } from '@/data/query'
import { post } from '@/lib/api'

const checkoutLink = (orderId: number) => `/v1/sales/pos/held/${orderId}/order-link`

interface CheckoutLinkInput {
  orderId: number
  requiresOnlinePayment: boolean
  recipientPhone?: string
  recipientEmail?: string
}

export interface GeneratedOrderLink {
  /** The held cart that it leads to. */
  order_id: number
  public_url: string
}

/** Makes the checkout link of a held cart. */
export const useGenerateOrderLink = () =>
  useChange(
    ({ orderId, requiresOnlinePayment, recipientPhone, recipientEmail }: CheckoutLinkInput) =>
      post<One<GeneratedOrderLink>>(checkoutLink(orderId), {
        requires_online_payment: requiresOnlinePayment,
        recipient_phone: recipientPhone || undefined,
        recipient_email: recipientEmail || undefined,
      }),
    [['orders'], ['pos', 'held']],
    { failed: 'Could not generate order link' },
  )

export type SendingChannel = 'sms' | 'email'

interface CheckoutLinkSending {
  orderId: number
  channels?: SendingChannel[]
}

/** Without channels the link goes out on those used before. */
export const useSendOrderLink = (words?: ChangeWords<CheckoutLinkSending, unknown>) =>
  useChange(
    ({ orderId, channels }, request_key) => post(`${checkoutLink(orderId)}/send`, { channels, request_key }),
    [WALLET],
    words,
  )
