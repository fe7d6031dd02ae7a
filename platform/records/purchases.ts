import type { PurchaseOrder, PurchaseOrderItem } from '@/data/inventory/purchase-orders'
import type { Supplier } from '@/data/inventory/suppliers'
import type { Shop } from '../core/world'

export const suppliers = (shop: Shop) => shop.table<Supplier>('suppliers', 'This supplier')

/** A line as it is stored; names and sums are added when it is answered. */
export type PurchaseLine = Pick<
  PurchaseOrderItem,
  | 'id'
  | 'product_id'
  | 'product_variant_id'
  | 'quantity'
  | 'received_quantity'
  | 'unit_cost'
  | 'lot_number'
  | 'expiry_date'
> & {
  /** How many of those that came went back to the supplier. */
  returned: number
}

type Stored =
  | 'id'
  | 'supplier_id'
  | 'warehouse_id'
  | 'order_date'
  | 'expected_date'
  | 'status'
  | 'discount'
  | 'tax'
  | 'shipping'
  | 'notes'

export interface PurchasePayment {
  payment_method_id: number
  amount: string
  paid_at: string
  transaction_ref?: string | null
  note?: string | null
  is_booked: boolean
}

export interface PurchaseRecord extends Pick<PurchaseOrder, Stored> {
  items: PurchaseLine[]
  payments: PurchasePayment[]
  /** What the books hold as owed for the goods that came. */
  booked: string
  /** Its owner kept the books himself when it became due: they take it no second time. */
  is_by_hand: boolean
  created_at: string
  /** When the last of the goods came in. */
  received_at: string | null
}

export const purchaseOrders = (shop: Shop) => shop.table<PurchaseRecord>('purchase_orders', 'This purchase order')
