import type { CourierProvider } from '@/data/delivery/delivery-couriers'

/** How each service carries the signing secret. */
export const COURIER_WEBHOOK_HINTS: Record<CourierProvider, string> = {
  pathao: 'In your Pathao dashboard, send the secret as the "X-PATHAO-SIGNATURE" header.',
  steadfast: 'In your Steadfast dashboard, set the webhook Authorization header to "Bearer <secret>".',
  redx: 'RedX has no header field — append the secret to the URL as "?token=<secret>".',
  carrybee: 'In your Carrybee dashboard, send the secret as the "X-Carrybee-Webhook-Signature" header.',
}
