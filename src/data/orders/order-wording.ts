import type { ConsignmentStatus } from '@/data/delivery/consignments'
import type { OrderLinkChannel } from './order-links'
import type { FulfillmentStatus } from './order-status'

/** The text with its first character in upper case. */
export const titleize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1)

const DELIVERY: Record<FulfillmentStatus, string> = {
  unfulfilled: 'Unfulfilled',
  processing: 'Processing',
  shipped: 'Shipped',
  on_hold: 'On hold',
  partial_delivered: 'Partially delivered',
  delivered: 'Delivered',
  returned: 'Returned',
  cancelled: 'Cancelled',
  dispatch_failed: 'Dispatch failed',
}

/** What a pickup order calls a status differently. */
const PICKUP: Partial<typeof DELIVERY> = {
  processing: 'Preparing',
  shipped: 'Ready for pickup',
  delivered: 'Picked up',
}

/** The word for a fulfilment status, which depends on how the order reaches its customer. */
export function fulfillmentStatusLabel(status: string | null | undefined, type?: string | null): string {
  const words: Record<string, string> = type === 'pickup' ? { ...DELIVERY, ...PICKUP } : DELIVERY
  return words[status || 'unfulfilled'] ?? titleize(status ?? '')
}

export const CONSIGNMENT_STATUS_LABEL: Record<ConsignmentStatus, string> = {
  claimed: 'Dispatching',
  pending: 'Requested',
  picked_up: 'Picked up',
  in_transit: 'On the way to delivery',
  out_for_delivery: 'Out for delivery',
  on_hold: 'On hold',
  delivered: 'Delivered',
  partial_delivered: 'Partially delivered',
  returned: 'Returned',
  cancelled: 'Cancelled',
  dispatch_failed: 'Dispatch failed',
  dispatch_error: 'Dispatch attempt failed',
}

const SOURCES: Record<string, string> = {
  pos: 'POS',
  storefront: 'Storefront',
  shopify: 'Shopify',
  woocommerce: 'WooCommerce',
}

export const orderSourceLabel = (source: string) => SOURCES[source] ?? titleize(source)

/** Where a sale came from, as the merchant says it. */
export const CHANNEL_LABELS: Record<OrderLinkChannel, string> = {
  pos: 'Walk-in',
  facebook: 'Facebook',
  instagram: 'Instagram',
  whatsapp: 'WhatsApp',
  tiktok: 'TikTok',
  phone: 'Phone',
  website: 'Website',
  messenger: 'Messenger',
  referral: 'Referral',
  other: 'Other',
}
