import { expect, test } from 'vitest'
import type { Customer, CustomerAddress } from '@/data/customers'
import type { Location } from '@/data/delivery'
import type { Order, OrderChanges } from '@/data/orders'
import { customerChanges, fillFrom, placed, startDraft } from './customer-draft'

const order = {
  customer_id: 1,
  fulfillment_type: 'delivery',
  recipient_name: 'Mitu',
  recipient_phone: null,
  location: null,
} as Order
const saved = { line1: 'House 9', area: 'Zindabazar', city: 'Sylhet', district: 'Sylhet', location: null }
const customer = { name: 'Rumana', phone: '8801552667711', addresses: [saved as CustomerAddress] } as Customer
const gulshan = { id: 7, name: 'Gulshan', type: 'upazila', district: 'Dhaka' } as Location
const address = ({ shipping_line1, shipping_area, shipping_city, shipping_district }: OrderChanges) => [
  shipping_line1,
  shipping_area,
  shipping_city,
  shipping_district,
]
const wholeSaved = ['House 9', 'Zindabazar', 'Sylhet', 'Sylhet']

test('an order without an address takes the saved one with its places, or a newly chosen customer’s', () => {
  const withSaved = { ...order, customer: { ...customer, default_address: saved } } as unknown as Order
  expect(address(customerChanges(startDraft(withSaved)))).toEqual(wholeSaved)
  const filled = customerChanges(fillFrom(startDraft(order), customer))
  expect(address(filled)).toEqual(wholeSaved)
  expect(filled).toMatchObject({ recipient_name: 'Mitu', recipient_phone: '8801552667711' })
})

test('an address that is there is never mixed with another', () => {
  const draft = startDraft({ ...order, shipping_line1: 'Flat 5B', shipping_city: 'Old Town' })
  expect(address(customerChanges(fillFrom(draft, customer)))).toEqual(['Flat 5B', null, 'Old Town', null])
})

test('only a location that was chosen or cleared changes the typed places', () => {
  const dhaka = { id: 1, name: 'Dhaka', type: 'district' } as Location
  const draft = startDraft({ ...order, shipping_area: 'Kotwali', shipping_city: 'Dhaka', location: dhaka })
  expect(customerChanges(draft)).toMatchObject({ shipping_area: 'Kotwali', shipping_city: 'Dhaka' })
  expect(customerChanges({ ...draft, ...placed(gulshan) })).toMatchObject({
    shipping_area: 'Gulshan',
    shipping_city: 'Dhaka',
    shipping_district: 'Dhaka',
  })
  expect(customerChanges({ ...draft, ...placed(null) })).toMatchObject({ shipping_city: null })
})
