import type { PaymentMethod } from '@/data/payments/payment-methods'
import type { Shop } from '../core/world'

/** Credentials leave the platform only when they are asked for. */
export interface PaymentMethodRecord extends PaymentMethod {
  logo_media_id: number | null
  credentials: Record<string, string>
}

export const paymentMethods = (shop: Shop) => shop.table<PaymentMethodRecord>('payment-methods', 'This payment method')
