/*
 * Builds an order in memory from partial input and works out its figures, and separately matches
 * an address to a known location. newOrder lays the input over blank defaults, then has the order
 * priced and its amounts checked, so it either returns a priced order or throws. locate changes
 * the order it is given and can run again whenever the address changes.
 */
import { wrongField } from '../../core/refusal'
import type { Shop } from '../../core/world'
import { matchLocation } from '../../records/locations'
import type { OrderRecord } from '../../records/orders'
import { checkAmounts, reprice } from './order-pricing'

/**
 * A function, not a constant: the spread in newOrder copies only the top level, so orders would
 * otherwise share one payments, stock or events array.
 */
const blank = (): Omit<OrderRecord, 'id' | 'order_number' | 'created_at' | 'items'> => ({
  status: 'pending',
  fulfillment_type: 'delivery',
  fulfillment_status: 'unfulfilled',
  source: null,
  channel: null,
  customer_id: null,
  recipient_name: null,
  recipient_phone: null,
  shipping_line1: null,
  shipping_line2: null,
  shipping_area: null,
  shipping_city: null,
  shipping_district: null,
  shipping_postal_code: null,
  location_id: null,
  shipping_address_needs_review: false,
  courier_id: null,
  tracking_number: null,
  dispatch_error: null,
  payments: [],
  subtotal: '0.00',
  discount: '0.00',
  manual_discount: '0.00',
  replaces_label: false,
  coupon_discount: '0.00',
  label_discount: '0.00',
  labels: null,
  coupon: null,
  shipping: '0.00',
  delivery_charge: '0.00',
  is_charge_typed: false,
  tax: '0.00',
  tax_is_manual: false,
  tax_rule: null,
  total: '0.00',
  due_date: null,
  notes: null,
  is_wholesale: false,
  warehouse_id: null,
  pos_session_id: null,
  stock: [],
  shelf: [],
  booked: null,
  is_by_hand: false,
  withdrawn: [],
  change: '0.00',
  placed_by_id: null,
  credited_to_id: null,
  duplicate_of_id: null,
  is_held: false,
  archived_at: null,
  share_token: null,
  checkout: null,
  events: [],
  fraud_status: null,
  fraud_risk_level: null,
  fraud_checked_at: null,
  fraud_report_count: 0,
  fraud_cancel_count: 0,
  fraud_total_count: 0,
  fraud_success_count: 0,
  fraud_reports: [],
  fraud_breakdown: null,
})

type OrderInput = Partial<OrderRecord> & Pick<OrderRecord, 'items'>

/** An order with its figures, not placed yet. */
export function newOrder(shop: Shop, input: OrderInput): OrderRecord {
  if (input.items.length === 0) {
    throw wrongField('items', 'An order must have at least one item.')
  }
  // The input comes last, so a status, id or created_at that it brings replaces the default.
  const order: OrderRecord = {
    ...blank(),
    id: shop.world.nextId('orders'),
    order_number: '',
    created_at: shop.stamp(),
    ...input,
  }
  reprice(shop, order)
  // Must follow reprice, because the limit on the discount is subtotal plus shipping: goods of 200
  // and delivery of 60 allow 260, while the blank figures would allow 0.
  checkAmounts(shop, order)
  return order
}

/** Finds the place that the address names. Without an upazila nobody can be sure of it. */
export function locate(order: OrderRecord) {
  const { shipping_line1, shipping_area, shipping_city, shipping_district } = order
  const named = [shipping_area, shipping_city, shipping_district].filter(Boolean).join(', ')
  // The street line is tried only when area, city and district are all empty.
  const location = matchLocation(named || (shipping_line1 ?? ''))
  order.location_id = location?.id ?? null
  // Set anew on each call, so a corrected address clears the mark, and a pickup never carries it.
  order.shipping_address_needs_review =
    order.fulfillment_type === 'delivery' && (!location || location.type === 'district')
}
