import { nextFulfillmentStatuses, nextOrderStatuses } from '@/data/order-status'
import { fulfillmentStatusLabel, titleize } from '@/data/order-wording'
import type { Order } from '@/data/orders'

/** The status and those that may follow it. Cancelling and refunding have dialogs of their own. */
export const statusOptions = (status: Order['status']) =>
  nextOrderStatuses(status)
    .filter((next) => next === status || (next !== 'cancelled' && next !== 'refunded'))
    .map((value) => ({ value, label: titleize(value) }))

export const fulfillmentOptions = ({
  fulfillment_status,
  fulfillment_type,
}: Pick<Order, 'fulfillment_status' | 'fulfillment_type'>) =>
  nextFulfillmentStatuses(fulfillment_status ?? 'unfulfilled').map((value) => ({
    value,
    label: fulfillmentStatusLabel(value, fulfillment_type),
  }))
