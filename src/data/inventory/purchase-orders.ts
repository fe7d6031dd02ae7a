import { type QueryKey, useQuery } from '@tanstack/react-query'
import type { PaymentSplit } from '@/data/books/entries'
import { type One, type Paged, queryString, useChange } from '@/data/query'
import { get, post, remove } from '@/lib/api'
import { STOCK } from './inventory'

export type PurchaseOrderStatus =
  'draft' | 'submitted' | 'approved' | 'ordered' | 'partially_received' | 'received' | 'cancelled'

export type PurchaseOrderAction = 'submit' | 'approve' | 'order' | 'cancel'

export const PO_STATUS_META = {
  draft: { label: 'Draft', variant: 'secondary' },
  submitted: { label: 'Submitted', variant: 'outline' },
  approved: { label: 'Approved', variant: 'default' },
  ordered: { label: 'Ordered', variant: 'default' },
  partially_received: { label: 'Partially received', variant: 'warning' },
  received: { label: 'Received', variant: 'success' },
  cancelled: { label: 'Cancelled', variant: 'destructive' },
} as const satisfies Record<PurchaseOrderStatus, object>

export const PO_AVAILABLE_ACTIONS: Record<PurchaseOrderStatus, PurchaseOrderAction[]> = {
  draft: ['submit', 'approve', 'cancel'],
  submitted: ['approve', 'cancel'],
  approved: ['order', 'cancel'],
  ordered: ['cancel'],
  partially_received: [],
  received: [],
  cancelled: [],
}

export const PO_ACTION_LABEL: Record<PurchaseOrderAction, string> = {
  submit: 'Submit',
  approve: 'Approve',
  order: 'Mark ordered',
  cancel: 'Cancel',
}

/** Goods can come in from the approval until nothing is left to receive. */
export const canReceive = ({ status }: Pick<PurchaseOrder, 'status'>) =>
  !['draft', 'submitted', 'cancelled', 'received'].includes(status)

export interface PurchaseOrderItem {
  id: number
  product_id: number
  product_name: string
  product_variant_id: number | null
  /** Ordered. */
  quantity: number
  received_quantity: number
  remaining_quantity: number
  unit_cost: string
  total: string
  lot_number: string | null
  expiry_date: string | null
  /** The product keeps lots with expiry dates. */
  tracks_expiry: boolean
}

export interface PurchaseOrder {
  id: number
  reference_number: string
  supplier_id: number
  supplier_name: string
  warehouse_id: number
  warehouse_name: string
  order_date: string | null
  expected_date: string | null
  status: PurchaseOrderStatus
  payment_status: 'unpaid' | 'partial' | 'paid'
  subtotal: string
  discount: string
  tax: string
  shipping: string
  total: string
  /** What goods that went back to the supplier take off the total. */
  returned?: string
  paid: string
  due: string
  notes: string | null
  ordered_quantity: number
  received_quantity: number
  /** In percent. */
  receive_progress: number | null
  items: PurchaseOrderItem[]
}

export interface PurchaseOrderInput {
  supplier_id: number
  /** Null: the store's default. */
  warehouse_id: number | null
  order_date: string | null
  expected_date: string | null
  discount: number
  tax: number
  shipping: number
  /** An advance, and how it was paid. */
  paid: number
  splits?: PaymentSplit[]
  notes: string | null
  auto_approve: boolean
  auto_receive: boolean
  items: {
    product_id: number
    product_variant_id: number | null
    quantity: number
    unit_cost: number
    expiry_date: string | null
  }[]
}

/** Everything that is left, with the dates of expiry-tracked lines, or some units of some lines. */
export type GoodsReceipt =
  | { receive_all: true; items?: { id: number; expiry_date: string | null }[] }
  | { items: { id: number; quantity: number; expiry_date?: string | null }[] }

export interface PurchaseOrderFilters {
  search?: string
  status?: PurchaseOrderStatus | 'all'
  supplier_id?: number
  warehouse_id?: number
  date_from?: string
  date_to?: string
  page?: number
  per_page?: number
}

export interface PurchaseOrderCounts {
  kpi: { total: number; draft: number; pending_receipt: number; total_value: string }
}

const ORDERS = '/v1/purchasing/purchase-orders'

export const usePurchaseOrders = (filters: PurchaseOrderFilters = {}) =>
  useQuery({
    queryKey: ['purchase-orders', filters],
    queryFn: () => get<Paged<PurchaseOrder, PurchaseOrderCounts>>(`${ORDERS}${queryString(filters)}`),
  })

export const usePurchaseOrder = (id: number | null) =>
  useQuery({
    queryKey: ['purchase-orders', id],
    queryFn: () => get<One<PurchaseOrder>>(`${ORDERS}/${id}`),
    enabled: id !== null && Number.isFinite(id),
  })

/** What a receipt changes besides the order. */
const SHELVES: QueryKey[] = [['purchase-orders'], ...STOCK]

export const useCreatePurchaseOrder = () =>
  useChange(
    (body: PurchaseOrderInput, request_key) => post<One<PurchaseOrder>>(ORDERS, { ...body, request_key }),
    SHELVES,
    { done: 'Purchase order created', failed: 'Failed to create purchase order' },
  )

export const useDeletePurchaseOrder = () =>
  useChange((id: number) => remove(`${ORDERS}/${id}`), [['purchase-orders']], {
    done: 'Purchase order deleted',
    failed: 'Failed to delete purchase order',
  })

const ACTION_DONE: Record<PurchaseOrderAction, string> = {
  submit: 'Purchase order submitted',
  approve: 'Purchase order approved',
  order: 'Purchase order ordered',
  cancel: 'Purchase order cancelled',
}

export const useTransitionPurchaseOrder = () =>
  useChange(
    ({ id, action }: { id: number; action: PurchaseOrderAction }) => post(`${ORDERS}/${id}/transition`, { action }),
    [['purchase-orders']],
    { done: (_, { action }) => ACTION_DONE[action], failed: 'Action failed' },
  )

export const useReceivePurchaseOrder = () =>
  useChange(
    ({ id, body }: { id: number; body: GoodsReceipt }, request_key) =>
      post(`${ORDERS}/${id}/receive`, { ...body, request_key }),
    SHELVES,
    { done: 'Goods received', failed: 'Failed to receive goods' },
  )
