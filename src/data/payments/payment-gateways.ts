/*
 * Holds the list of gateways, the credential fields that each asks for, and the choice of a
 * picture for methods without a logo. The slug type is derived from the list, so list and fields
 * cannot drift apart.
 */
import type { CredentialField } from '@/data/settings/credentials'
import type { PaymentMethod } from './payment-methods'

/**
 * A gateway added here fails the type check until it has its credential fields too.
 */
export const PAYMENT_GATEWAYS = [
  { value: 'bkash', label: 'bKash' },
  { value: 'sslcommerz', label: 'SSLCommerz' },
  { value: 'nagad', label: 'Nagad' },
] as const

export type PaymentGateway = (typeof PAYMENT_GATEWAYS)[number]['value']

/** What each gateway asks for, in the order of the form. */
export const GATEWAY_CREDENTIAL_FIELDS: Record<PaymentGateway, CredentialField[]> = {
  bkash: [
    { key: 'app_key', label: 'App Key', secret: false },
    { key: 'app_secret', label: 'App Secret', secret: true },
    { key: 'username', label: 'Username', secret: false },
    { key: 'password', label: 'Password', secret: true },
  ],
  sslcommerz: [
    { key: 'store_id', label: 'Store ID', secret: false },
    { key: 'store_passwd', label: 'Store Password', secret: true },
  ],
  nagad: [
    { key: 'merchant_id', label: 'Merchant ID', secret: false },
    { key: 'public_key', label: 'Public Key', secret: true },
    { key: 'private_key', label: 'Private Key', secret: true },
  ],
}

/** Names the built-in picture of a payment method that has no logo of its own. */
export function defaultLogoKey({ type, config }: Pick<PaymentMethod, 'type' | 'config'>) {
  if (type === 'gateway') return config?.gateway_slug || 'gateway'
  // Whatever is not "mfs" counts as a bank, a missing sub-type too.
  if (type === 'manual') return config?.sub_type === 'mfs' ? 'mfs' : 'bank'
  // Only "cash" and "cod" get here, and each is its own key.
  return type
}
