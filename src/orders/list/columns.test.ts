import { expect, test } from 'vitest'
import type { OrderRow } from '@/data/orders/orders'
import { orderExportFields } from './columns'

const NOBODY = { recipient_name: null, recipient_phone: null }
const STREET = { shipping_line1: 'House 5', shipping_area: 'Gulshan', shipping_district: 'Dhaka' }
const customer = {
  name: 'Nusrat',
  phone: '8801755110022',
  default_address: { line1: '45 CDA Avenue', area: 'Nasirabad', district: 'Chattogram', postal_code: '4203' },
} as OrderRow['customer']

test.each([
  [
    'to the customer',
    { recipient_name: 'Nusrat', recipient_phone: '8801755110022', ...STREET },
    'House 5, Gulshan, Dhaka',
  ],
  [
    'to somebody else',
    { recipient_name: 'Rokeya', recipient_phone: '8801911222333', ...STREET },
    'Rokeya, 8801911222333, House 5, Gulshan, Dhaka',
  ],
  ['to the saved address', NOBODY, '45 CDA Avenue, Nasirabad, Chattogram, 4203'],
  ['nowhere, since it is picked up', { ...NOBODY, fulfillment_type: 'pickup' }, ''],
])('a file sends an order %s', (_, fields, address) => {
  const order = { customer, fulfillment_type: 'delivery', ...fields } as OrderRow
  const cells = orderExportFields(new Map()).map(({ header, value }) => [header, value(order)])
  expect(Object.fromEntries(cells)).toMatchObject({ Phone: '8801755110022', Address: address })
})
