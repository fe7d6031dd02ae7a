/**
 * Holds the statuses of an order and of its parcel, and which may follow which. The status types
 * derive from the constant lists, and each move table is a Record over such a type, so a status
 * added to a list fails to compile until it has a row. Both lookups go through one helper, which
 * puts the current status first.
 */
export const ORDER_STATUSES = ['draft', 'pending', 'processing', 'completed', 'cancelled', 'refunded'] as const

export const FULFILLMENT_STATUSES = [
  'unfulfilled',
  'processing',
  'shipped',
  'on_hold',
  'partial_delivered',
  'delivered',
  'returned',
  'cancelled',
  'dispatch_failed',
] as const

export const ORDER_SOURCES = ['pos', 'storefront', 'shopify', 'woocommerce'] as const

export type OrderStatus = (typeof ORDER_STATUSES)[number]
export type FulfillmentStatus = (typeof FULFILLMENT_STATUSES)[number]
export type OrderSource = (typeof ORDER_SOURCES)[number]
export type PaymentStatus = 'unpaid' | 'partial' | 'paid' | 'refunded'
export type FulfillmentType = 'delivery' | 'pickup'

/**
 * A row leaves out its own status, since withNext puts it in front and would otherwise offer it
 * twice. A cancelled order can still become refunded, but nothing follows refunded.
 */
const ORDER_MOVES: Record<OrderStatus, OrderStatus[]> = {
  draft: ['pending', 'cancelled'],
  pending: ['processing', 'completed', 'cancelled', 'refunded'],
  processing: ['completed', 'cancelled', 'refunded'],
  completed: ['processing', 'refunded', 'cancelled'],
  cancelled: ['refunded'],
  refunded: [],
}

/**
 * Returned and cancelled have no way out, whereas a failed dispatch can go back to processing or
 * unfulfilled, both of which isSendable accepts.
 */
const FULFILLMENT_MOVES: Record<FulfillmentStatus, FulfillmentStatus[]> = {
  unfulfilled: ['processing', 'shipped', 'on_hold', 'delivered', 'cancelled'],
  processing: ['shipped', 'on_hold', 'delivered', 'partial_delivered', 'returned', 'dispatch_failed', 'cancelled'],
  shipped: ['delivered', 'partial_delivered', 'on_hold', 'returned', 'cancelled'],
  on_hold: ['processing', 'shipped', 'delivered', 'partial_delivered', 'returned', 'dispatch_failed', 'cancelled'],
  delivered: ['partial_delivered', 'returned'],
  partial_delivered: ['delivered', 'returned'],
  dispatch_failed: ['processing', 'unfulfilled', 'cancelled'],
  returned: [],
  cancelled: [],
}

/** The status itself and every one that may follow it. */
const withNext = <Status extends string>(moves: Record<Status, Status[]>, status: Status): Status[] => [
  status,
  ...(moves[status] ?? []),
]

/**
 * For "draft" this gives draft, pending, cancelled, in that order.
 */
export const nextOrderStatuses = (status: OrderStatus) => withNext(ORDER_MOVES, status)

export const nextFulfillmentStatuses = (status: FulfillmentStatus) => withNext(FULFILLMENT_MOVES, status)

/** Whether an order is at a point where a courier can still get it, for the first time or again. */
export const isSendable = (status: FulfillmentStatus | null) =>
  ['unfulfilled', 'processing', 'on_hold', 'dispatch_failed'].includes(status ?? 'unfulfilled')
