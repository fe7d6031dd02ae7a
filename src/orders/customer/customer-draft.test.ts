import { expect, test } from 'vitest'
import type { Customer, CustomerAddress } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import type { Order, OrderChanges } from '@/data/orders/orders'
import {
  type CustomerDraft,
  customerChanges,
  filledAtStart,
  fillFrom,
  otherReceiver,
  placed,
  receiverOf,
  startDraft,
} from './customer-draft'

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
/** The form once another customer was chosen. */
const chosen = (draft: CustomerDraft, customer: Customer, from = order) => ({
  ...draft,
  ...fillFrom(draft, receiverOf(customer), filledAtStart(from)),
})
const wholeSaved = ['House 9', 'Zindabazar', 'Sylhet', 'Sylhet']

test('an order without an address takes the saved one with its places, or a newly chosen customer’s', () => {
  const withSaved = { ...order, customer: { ...customer, default_address: saved } } as unknown as Order
  expect(address(customerChanges(startDraft(withSaved)))).toEqual(wholeSaved)
  const filled = customerChanges(chosen(startDraft(order), customer))
  expect(address(filled)).toEqual(wholeSaved)
  expect(filled).toMatchObject({ recipient_name: 'Mitu', recipient_phone: '8801552667711' })
})

test('an address that is there is never mixed with another', () => {
  const draft = startDraft({ ...order, shipping_line1: 'Flat 5B', shipping_city: 'Old Town' })
  expect(address(customerChanges(chosen(draft, customer)))).toEqual(['Flat 5B', null, 'Old Town', null])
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

test('what was filled in from one customer follows the next, and what is stored or typed stays and is told', () => {
  const former = { id: 1, name: 'Mitu', phone: '8801711223344', email: null, default_address: saved }
  const theirs = { ...order, recipient_name: null, customer: former } as unknown as Order
  const other = { ...customer, addresses: [{ ...saved, line1: 'Flat 2' }] } as Customer
  const followed = chosen(startDraft(theirs), other, theirs)
  expect(followed).toMatchObject({ recipientName: 'Rumana', recipientPhone: '8801552667711', line1: 'Flat 2' })
  expect(otherReceiver(followed, receiverOf(other))).toBeUndefined()
  const located = { ...theirs, location: gulshan }
  expect(chosen(startDraft(located), other, located)).toMatchObject({ line1: 'Flat 2', location: null })
  // Whoever has no address must not get the parcel at the former one's.
  expect(chosen(startDraft(theirs), { ...other, addresses: [] }, theirs).line1).toBe('')

  const sent = { ...theirs, recipient_name: 'Mitu', shipping_line1: 'House 9' } as Order
  const kept = chosen({ ...startDraft(sent), recipientPhone: '8801999123450' }, other, sent)
  expect(kept).toMatchObject({ recipientName: 'Mitu', recipientPhone: '8801999123450', line1: 'House 9' })
  expect(otherReceiver(kept, receiverOf(other))).toBe('Mitu, 01999-123450, House 9')
})
