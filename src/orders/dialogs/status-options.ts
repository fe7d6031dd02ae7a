import {
  type FulfillmentStatus,
  type FulfillmentType,
  nextFulfillmentStatuses,
  nextOrderStatuses,
  type OrderStatus,
} from '@/data/orders/order-status'
import { fulfillmentStatusLabel, titleize } from '@/data/orders/order-wording'

/** The status and those that may follow it. Cancelling and refunding have dialogs of their own. */
export const statusOptions = (status: OrderStatus) =>
  nextOrderStatuses(status)
    .filter((next) => next === status || (next !== 'cancelled' && next !== 'refunded'))
    .map((value) => ({ value, label: titleize(value) }))

export const fulfillmentOptions = (status: FulfillmentStatus | null | undefined, type: FulfillmentType) =>
  nextFulfillmentStatuses(status ?? 'unfulfilled').map((value) => ({
    value,
    label: fulfillmentStatusLabel(value, type),
  }))

export const FULFILLMENT_TYPES: { value: FulfillmentType; label: string }[] = [
  { value: 'delivery', label: 'Delivery' },
  { value: 'pickup', label: 'Pickup' },
]
