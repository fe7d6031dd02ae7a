import { keepPreviousData, queryOptions, useQuery, useQueryClient } from '@tanstack/react-query'
import type { CustomerAddress } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import { answerOrLook, failedOrLost } from '@/data/lost-answer'
import { type ChangeWords, FRAME, type List, type One, type Paged, queryString, useChange } from '@/data/query'
import { ApiError, get, patch, post, put, remove } from '@/lib/api'
import { retryRead } from '@/lib/query-client'
import { customerFigures } from './order-figures'
import { withoutSign } from './order-number'
import type { FulfillmentStatus, FulfillmentType, OrderSource, OrderStatus, PaymentStatus } from './order-status'

export interface OrderItem {
  id: number
  product_id: number
  /** Null for a simple product. */
  product_variant_id: number | null
  name: string
  sku: string | null
  /** The unit price charged. */
  price: string
  /** The unit price before any discount. */
  original_price: string | null
  quantity: number
  total: string
  /** A wholesale tier price applied. */
  is_wholesale: boolean
  /** How many units have come back. */
  returned?: number
}

export interface OrderPayment {
  id: number
  /** The method's name; shown through `paymentMethodLabel`. */
  method: string
  amount: string
  /** Pending while the staff has yet to verify a manual payment. */
  status: 'pending' | 'completed' | 'paid'
  reference: string | null
  paid_at: string | null
  notes: string | null
}

export interface OrderCustomer {
  id: number
  name: string
  phone: string | null
  email: string | null
  default_address: CustomerAddress | null
}

export interface FraudReport {
  id: number
  courier_name: string | null
  courier_logo: string | null
  /** Who reported. */
  name: string | null
  created_at: string | null
  details: string | null
}

export interface CourierHistory {
  name: string
  logo: string | null
  total: number
  success: number
  cancel: number
}

export type FraudRiskLevel = 'low' | 'medium' | 'high' | 'insufficient_data'

/** Money is decimal text. */
export interface Order {
  id: number
  order_number: string
  status: OrderStatus
  payment_status: PaymentStatus
  fulfillment_type: FulfillmentType
  /** Null counts as "unfulfilled". */
  fulfillment_status: FulfillmentStatus | null
  source: OrderSource | null
  created_at: string
  /** It waits for its buyer to be verified. */
  is_held?: boolean
  /** When it was deleted. Until it is restored it takes no other change. */
  archived_at?: string | null

  customer_id: number | null
  customer: OrderCustomer | null
  recipient_name: string | null
  recipient_phone: string | null

  shipping_line1: string | null
  shipping_line2: string | null
  shipping_area: string | null
  shipping_city: string | null
  shipping_district: string | null
  shipping_postal_code: string | null
  location_id: number | null
  location: Location | null
  /** The server found no confident match for the address. */
  shipping_address_needs_review: boolean

  courier_id: number | null
  tracking_number: string | null
  /** Why no courier has it, though it was to be sent. */
  dispatch_error?: string | null

  items: OrderItem[]
  payments: OrderPayment[]

  subtotal: string
  discount: string
  shipping: string
  tax: string
  total: string
  /** What of the total came back. */
  returned?: string
  paid: string
  due: string
  /** What its courier has collected beyond what was owed, and still holds. It is the buyer's. */
  overcollected?: string
  /** The calendar day by which an order sold on credit is to be paid. */
  due_date: string | null

  notes: string | null
  /** Who gets the credit for the sale; `overridden` once a manager gave it to somebody else. */
  placed_by: { user_id: number; name: string; overridden: boolean } | null
  /** The public checkout address of a held cart. */
  order_link_url: string | null

  is_possible_duplicate: boolean
  duplicate_of: { id: number; order_number: string } | null

  fraud_status: 'completed' | 'failed' | null
  fraud_risk_level: FraudRiskLevel | null
  fraud_checked_at: string | null
  fraud_report_count: number
  fraud_cancel_count: number
  fraud_total_count: number
  fraud_success_count: number
  fraud_reports: FraudReport[]
  fraud_breakdown: Record<string, CourierHistory> | null
}

/** An order as lists hold it: the lines come only where they were asked for. */
export type OrderRow = Omit<Order, 'items'> & Partial<Pick<Order, 'items'>>

/** `meta` holds the current figures, which win over the order's own. */
export interface OrderDetail extends One<Order> {
  meta: { paid: string; due: string; coupon: { code: string; discount: string } | null }
}

export interface OrderTimelineEvent {
  id: number
  type:
    | 'placed'
    | 'status_changed'
    | 'fulfillment_changed'
    | 'payment_recorded'
    | 'items_updated'
    | 'cancelled'
    | 'placed_by_changed'
  /** The sentence shown. */
  description: string
  /** Null for the system. */
  actor_name: string | null
  created_at: string
}

export interface OrderFilters {
  /** One status, several joined by ",", or "all". */
  status?: string
  source?: string
  fulfillment_type?: string
  /** One fulfilment status, or several joined by ",". */
  fulfillment_status?: string
  q?: string
  from?: string
  to?: string
  possible_duplicate?: boolean
  /** With the status "draft": held carts that have a checkout link. */
  has_link?: boolean
  archived?: boolean
  /** Each row carries its lines. */
  with_items?: boolean
  per_page?: number
  page?: number
}

/** Whether a filter narrows the counts above the list, too. */
const IS_COUNTED: Record<keyof OrderFilters, boolean> = {
  // Each status is counted.
  status: false,
  source: true,
  fulfillment_type: false,
  fulfillment_status: false,
  q: true,
  from: true,
  to: true,
  possible_duplicate: true,
  has_link: false,
  archived: false,
  with_items: false,
  per_page: false,
  page: false,
}

const countedBy = (filters: OrderFilters): OrderFilters =>
  Object.fromEntries(Object.entries(filters).filter(([name]) => IS_COUNTED[name as keyof OrderFilters]))

const orderQuery = (filters: OrderFilters) => queryString({ ...filters, q: filters.q && withoutSign(filters.q) })

/** An order's id, as a number or as an address holds it. */
export type OrderId = number | string

const ORDERS = '/v1/sales/orders'
const orderKey = (id: OrderId | null | undefined) => ['orders', String(id)]

/** Where a changed order shows: with its parcel and links, in the stock that it takes, and in what its customer owes. */
export const SALES = [['orders'], ['customer'], ['consignments'], ['payment-links'], ['products'], ...FRAME]

/** Loads one order outside the cache, for work on many at once. */
export const getOrderDetail = (id: OrderId) => get<OrderDetail>(`${ORDERS}/${id}`)

export const useOrders = (filters: OrderFilters = {}) =>
  useQuery({
    queryKey: ['orders', filters],
    queryFn: () => get<Paged<OrderRow>>(`${ORDERS}${orderQuery(filters)}`),
  })

export const useOrder = (id: OrderId | null | undefined, { enabled = true }: { enabled?: boolean } = {}) =>
  useQuery({ queryKey: orderKey(id), queryFn: () => getOrderDetail(id as OrderId), enabled: enabled && !!id })

/** The order behind an entry in the books. */
export const useOrderNumbered = (number: string | null | undefined) =>
  useQuery({
    queryKey: ['orders', 'numbered', number],
    queryFn: () => get<Paged<OrderRow>>(`${ORDERS}${orderQuery({ q: number ?? undefined })}`),
    select: ({ data }) => data.find((order) => order.order_number === number),
    enabled: !!number,
  })

/** A deleted order can still be read, but not on every server. */
const unlessGone = (error: unknown) => {
  if (error instanceof ApiError && error.status === 404) return []
  throw error
}

/**
 * Orders as they are by now, whatever the page shows, without those that are gone. One that can't be read holds up no
 * other: `unread` names it.
 */
export const latestOrdersRead = (ids: number[]) =>
  queryOptions({
    queryKey: ['orders', 'latest', ids.join(',')],
    queryFn: async ({ client, queryKey }) => {
      const read = ids.map((id) => getOrderDetail(id).then(({ data, meta }) => ({ ...data, ...meta }), unlessGone))
      const answers = await Promise.allSettled(read)
      const failures = answers.flatMap((answer) => (answer.status === 'rejected' ? [answer.reason] : []))
      const tries = client.getQueryState(queryKey)?.fetchFailureCount ?? 0
      const mayPass = failures.find((reason) => retryRead(tries, reason))
      if (mayPass || (failures.length > 0 && failures.length === ids.length)) throw mayPass ?? failures[0]
      return {
        orders: answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : [])),
        unread: ids.filter((_, index) => answers[index].status === 'rejected'),
      }
    },
    gcTime: 0,
  })

/** The same for a question, which reads when it is asked to. */
export const useLatestOrders = (ids: number[]) => useQuery({ ...latestOrdersRead(ids), enabled: false })

/** Reads an open order anew. Answers false when the server's state can't be had. */
export function useReloadOrder(id: OrderId) {
  const cache = useQueryClient()
  return async () => {
    await cache.refetchQueries({ queryKey: orderKey(id), exact: true }, { cancelRefetch: false })
    return cache.getQueryState(orderKey(id))?.status === 'success'
  }
}

export const useOrderTimeline = (id: OrderId | null | undefined) =>
  useQuery({
    queryKey: [...orderKey(id), 'timeline'],
    queryFn: () => get<List<OrderTimelineEvent>>(`${ORDERS}/${id}/timeline`),
    enabled: !!id,
  })

export type OrderStatusCounts = Partial<Record<OrderStatus | 'all', number>>

export function useOrderStatusCounts(filters: OrderFilters = {}) {
  const counted = countedBy(filters)
  return useQuery({
    queryKey: ['orders', 'status-counts', counted],
    queryFn: () => get<One<OrderStatusCounts>>(`${ORDERS}/status-counts${orderQuery(counted)}`),
    select: (answer) => answer.data,
    placeholderData: keepPreviousData,
  })
}

/** The discount given over the filtered orders. */
export function useOrderDiscountTotal(filters: OrderFilters = {}) {
  const counted = { ...countedBy(filters), status: filters.status }
  return useQuery({
    queryKey: ['orders', 'discount-total', counted],
    queryFn: () => get<One<{ discount: string }>>(`${ORDERS}/discount-total${orderQuery(counted)}`),
    select: (answer) => answer.data.discount,
    placeholderData: keepPreviousData,
  })
}

/** From order id, as text, to the public address of that order's page. */
export function useOrderShareLinks(orderIds: number[]) {
  const ids = [...orderIds].sort((a, b) => a - b)
  return useQuery({
    queryKey: ['orders', 'share-links', ids.join(',')],
    queryFn: () => post<One<Record<string, string>>>(`${ORDERS}/share-links`, { ids }),
    select: (answer) => answer.data,
    enabled: ids.length > 0,
    // A link never changes, so not even a changed order loads it again.
    staleTime: 'static',
  })
}

/** What a customer ordered and paid. Others may share the phone number, by which the server searches. */
export const useCustomerOrders = (customerId: number | null | undefined, phone: string | null | undefined) =>
  useQuery({
    queryKey: ['orders', 'crm', customerId, phone],
    queryFn: () => get<Paged<OrderRow>>(`${ORDERS}${orderQuery({ q: phone ?? undefined, per_page: 50 })}`),
    select: ({ data }) => {
      const orders = data.filter((order) => order.customer_id === customerId)
      return {
        orders,
        ...customerFigures(orders),
      }
    },
    enabled: !!customerId && !!phone,
  })

/** A line as the server takes it; null is the id of a new one. */
export interface OrderItemInput {
  id: number | null
  product_id: number
  product_variant_id: number | null
  name: string
  sku: string | null
  price: number
  quantity: number
  is_wholesale: boolean
}

/** Absent members stay as they are; null clears them. */
export interface OrderChanges {
  status?: OrderStatus
  fulfillment_status?: FulfillmentStatus
  /** Why the status changed. */
  reason?: string
  courier_id?: number | null
  customer_id?: number | null
  fulfillment_type?: FulfillmentType
  tracking_number?: string | null
  notes?: string | null
  recipient_name?: string | null
  recipient_phone?: string | null
  shipping_line1?: string | null
  shipping_line2?: string | null
  shipping_city?: string | null
  shipping_area?: string | null
  shipping_district?: string | null
  shipping_postal_code?: string | null
  /** All lines of the order: one that is missing is removed. */
  items?: OrderItemInput[]
  discount?: number
  tax?: number
  /** The tax was typed by hand. */
  tax_is_manual?: boolean
}

export const useUpdateOrder = (id: OrderId, words?: ChangeWords<OrderChanges, unknown>) =>
  useChange((body: OrderChanges) => put(`${ORDERS}/${id}`, body), SALES, words)

export interface OrderPaymentInput {
  method: string
  payment_method_id: number | null
  amount: number
  reference?: string
  notes?: string
  proof_media_id?: number
  transaction_ref?: string
}

export const useRecordOrderPayment = (id: OrderId, words?: ChangeWords<OrderPaymentInput, unknown>) =>
  useChange(
    (body: OrderPaymentInput, request_key) => post(`${ORDERS}/${id}/payments`, { ...body, request_key }),
    SALES,
    words,
  )

/** What can be done to an order only once. Where its answer gets lost, the order itself tells whether it was. */
const end = (id: OrderId, answer: Promise<unknown>, isEnded: (order: Order) => boolean) =>
  answerOrLook(answer, async () => isEnded((await getOrderDetail(id)).data) && null)

interface Cancellation {
  /** Without it the items are written off. */
  restock: boolean
  reason?: string
}

export const cancelOrder = (id: OrderId, body: Cancellation & { only_held?: true }) =>
  end(id, post(`${ORDERS}/${id}/cancel`, body), ({ status }) => status === 'cancelled')

export const useCancelOrder = (id: OrderId) =>
  useChange(({ restock, reason }: Cancellation) => cancelOrder(id, { restock, reason: reason || undefined }), SALES, {
    done: 'Order cancelled',
    failed: failedOrLost('Failed to cancel order'),
  })

export const useRefundOrder = (id: OrderId) =>
  useChange(
    ({ reason }: { reason?: string }) =>
      end(id, post(`${ORDERS}/${id}/refund`, { reason: reason || undefined }), ({ status }) => status === 'refunded'),
    SALES,
    { done: 'Order refunded', failed: failedOrLost('Failed to refund order') },
  )

export const useApplyOrderCoupon = (id: OrderId) =>
  useChange((code: string) => post(`${ORDERS}/${id}/coupon`, { code }), SALES, {
    done: (_, code) => `Coupon ${code} applied`,
    failed: 'Could not apply coupon',
  })

export const useRemoveOrderCoupon = (id: OrderId) =>
  useChange(() => remove(`${ORDERS}/${id}/coupon`), SALES, {
    done: 'Coupon removed',
    failed: 'Could not remove coupon',
  })

const recheckFraud = (id: OrderId) => post(`${ORDERS}/${id}/recheck-fraud`)

export const useRecheckFraud = (id: OrderId) =>
  useChange(() => recheckFraud(id), SALES, {
    done: 'Fraud check re-run',
    failed: 'Failed to recheck fraud',
  })

/** Null gives the credit back to who placed the order. */
export const useReassignPlacedBy = (id: OrderId) =>
  useChange((userId: number | null) => patch(`${ORDERS}/${id}/placed-by`, { user_id: userId }), [...SALES, ['staff']], {
    done: (_, userId) =>
      userId ? 'Order credited to the selected staff member' : 'Credit reset to the recorded placer',
    failed: 'Could not change who this order is credited to',
  })

export const useBulkSetOrderStatus = () =>
  useChange(({ id, status }: { id: number; status: OrderStatus }) => put(`${ORDERS}/${id}`, { status }), SALES)

export const useBulkCancelOrder = () =>
  useChange(({ id, restock }: { id: number; restock: boolean }) => cancelOrder(id, { restock }), SALES)

export const useBulkRecheckFraud = () => useChange((id: number) => recheckFraud(id), SALES)

/** With `force` the order goes even where a courier refuses to cancel its parcel. */
export const useDeleteOrder = (words?: ChangeWords<{ id: number; force?: boolean }, unknown>) =>
  useChange(
    ({ id, force }) =>
      end(id, remove(`${ORDERS}/${id}${queryString({ force })}`), ({ archived_at }) => Boolean(archived_at)),
    SALES,
    words,
  )

export const useRestoreOrder = () =>
  useChange((id: number) => post(`${ORDERS}/${id}/restore`), SALES, {
    done: 'Order restored',
    failed: 'Restore failed',
  })

export const useShareOrderLink = () =>
  useChange(async (id: number) => {
    const answer = await post<One<{ public_url: string }>>(`${ORDERS}/${id}/share-link`)
    return answer.data.public_url
  })
