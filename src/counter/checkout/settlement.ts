import type { FulfillmentType } from '@/data/orders/order-status'
import type { CartTotals } from '../cart/figures'
import type { RemainderMode, TenderLine } from '../sale/tenders'

/** How a sale is paid: what the page keeps of it, and how each part is changed. */
export interface Settlement {
  totals: CartTotals
  fulfillment: FulfillmentType
  payments: TenderLine[]
  onPaymentsChange: (payments: TenderLine[]) => void
  remainderMode: RemainderMode | null
  onRemainderModeChange: (mode: RemainderMode) => void
  /** YYYY-MM-DD, or empty. */
  dueDate: string
  onDueDateChange: (day: string) => void
}
