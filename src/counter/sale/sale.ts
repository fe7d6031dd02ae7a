import type { Location } from '@/data/delivery/locations'
import type { FulfillmentType } from '@/data/orders/order-status'
import { INITIAL_ADJUSTMENTS } from '../cart/adjustments'
import type { Cart } from '../cart/figures'
import { defaultChannel, type PosChannel } from '../channels'
import type { RemainderMode, TenderLine } from './tenders'

/** The sale in progress: all that the cashier has entered for this customer. */
export interface Sale extends Cart {
  /** The customer's id as text; empty for a guest. */
  customer: string
  channel: PosChannel
  /** The street of a delivery as it was typed or pasted; null while it is the customer's own. */
  address: string | null
  /** The place that was picked or found for it; null while it is the customer's own. */
  location: Location | null
  tenders: TenderLine[]
  remark: string
  /** YYYY-MM-DD, or empty. */
  dueDate: string
  remainderMode: RemainderMode | null
  instantDispatch: boolean
}

export const EMPTY_CART = {
  lines: [],
  adjustments: INITIAL_ADJUSTMENTS,
  isTaxManual: false,
  coupon: null,
} satisfies Partial<Cart>

export const newSale = (fulfillment: FulfillmentType): Sale => ({
  ...EMPTY_CART,
  fulfillment,
  customer: '',
  channel: defaultChannel(),
  address: null,
  location: null,
  tenders: [],
  remark: '',
  dueDate: '',
  remainderMode: null,
  instantDispatch: false,
})

/** The delivery charge is that of a place: the checkout asks anew what another one costs. */
export const withLocation = (sale: Sale, location: Location | null): Sale => ({
  ...sale,
  location,
  adjustments: { ...sale.adjustments, shipping: '' },
})

/** A street and its place belong to the customer for whom they were entered: the next one, where there was none. */
export function withCustomer(sale: Sale, customer: string): Sale {
  if (customer === sale.customer) return sale
  if (!sale.customer && sale.address) return { ...sale, customer }
  return withLocation({ ...sale, customer, address: null }, null)
}
