import type { SaleReceipt } from '@/data/counter/counter-receipt'
import type { Order } from '@/data/orders/orders'

/** What the previews show. */

const CUSTOMER = { name: 'Rahima Khatun', phone: '01711-234567' }
const SOLD_AT = '2026-01-15T14:30:00+06:00'

const ITEMS = [
  { id: 1, name: 'Miniket Rice, 5 kg Pack', sku: 'MNK-5', quantity: 1, price: '620.00', total: '620.00' },
  { id: 2, name: 'Mustard Oil, 1 litre', sku: 'MST-1', quantity: 2, price: '335.00', total: '670.00' },
]

const ADDRESS = {
  recipient_name: CUSTOMER.name,
  recipient_phone: CUSTOMER.phone,
  shipping_line1: 'House 14, Road 7/A',
  shipping_area: 'Dhanmondi',
  shipping_district: 'Dhaka',
  shipping_postal_code: '1209',
}

/** Only what an invoice reads. */
export const SAMPLE_ORDER = {
  id: 0,
  order_number: 'INV-1042',
  status: 'processing',
  payment_status: 'partial',
  created_at: SOLD_AT,
  customer: { ...CUSTOMER, email: 'rahima@example.com' },
  ...ADDRESS,
  items: ITEMS,
  payments: [{ id: 1, method: 'cash', amount: '800.00', paid_at: SOLD_AT }],
  subtotal: '1290.00',
  discount: '90.00',
  shipping: '60.00',
  tax: '0.00',
  total: '1260.00',
  paid: '800.00',
  due: '460.00',
} as unknown as Order

/** Only what a parcel label reads. */
export const SAMPLE_PARCEL = {
  id: 0,
  order_number: 'INV-1042',
  fulfillment_type: 'delivery',
  created_at: new Date().toISOString(),
  customer: null,
  ...ADDRESS,
  tracking_number: 'SFR26011248817',
  notes: 'Call on arrival, the bell is broken.',
  items: [...ITEMS, { id: 3, name: 'Mosur Dal, Deshi', quantity: 3 }],
  total: '1450.00',
  due: '1450.00',
} as unknown as Order

export const SAMPLE_PRODUCT = {
  name: 'Miniket Rice, 5 kg Pack',
  value: '8941100512345',
  sku: 'MNK-5',
  price: '620.00',
  discountPrice: '560.00',
  unit: 'pcs',
}

export const SAMPLE_SALE = {
  customer: CUSTOMER,
  printedAt: SOLD_AT,
  receipt: {
    order_number: 'INV-1042',
    status: 'completed',
    payment_status: 'paid',
    items: ITEMS,
    payments: [{ method: 'cash', amount: '1500.00', reference: null, paid_at: null }],
    subtotal: '1290.00',
    discount: '90.00',
    shipping: '0.00',
    tax: '0.00',
    total: '1200.00',
    paid: '1500.00',
    due: '0.00',
    change: '300.00',
  } satisfies SaleReceipt,
}
