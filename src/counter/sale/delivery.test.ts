import { expect, test } from 'vitest'
import type { Customer } from '@/data/customers/customers'
import type { Location } from '@/data/delivery/locations'
import { addressAfterSale, deliveryOf, enteredIn, orderNotes } from './delivery'
import { newSale, withCustomer } from './sale'

const place = (id: number, name: string) => ({ id, name, type: 'upazila', district: 'Dhaka' }) as Location
const savar = place(1, 'Savar')
const banani = place(2, 'Banani')

const address = {
  id: 9,
  line1: 'House 5, Savar',
  area: 'Savar',
  location: savar,
  postal_code: '1340',
  is_default: true,
}
const customer = { addresses: [{ ...address, id: 8, is_default: false }, address] } as Customer

test.each([
  { of: 'nothing entered', sale: {}, line: 'House 5, Savar', area: 'Savar', isNew: false, postal_code: '1340' },
  {
    of: 'the place filled in by the checkout',
    sale: { location: savar },
    line: 'House 5, Savar',
    area: 'Savar',
    isNew: false,
    postal_code: '1340',
  },
  {
    of: 'the street emptied',
    sale: { address: ' ', location: savar },
    line: '',
    area: 'Savar',
    isNew: false,
    postal_code: '1340',
  },
  {
    of: 'a new street alone',
    sale: { address: ' Road 11 ' },
    line: 'Road 11',
    area: '',
    isNew: true,
    postal_code: null,
  },
  {
    of: 'a new street in the same place',
    sale: { address: 'Road 11', location: savar },
    line: 'Road 11',
    area: 'Savar',
    isNew: true,
    postal_code: '1340',
  },
  {
    of: 'another place',
    sale: { address: 'Road 11', location: banani },
    line: 'Road 11',
    area: 'Banani',
    isNew: true,
    postal_code: null,
  },
])('a delivery with $of', ({ of: _of, sale, postal_code, ...expected }) => {
  const delivery = deliveryOf({ address: null, location: null, ...sale }, customer)
  expect(delivery).toMatchObject(expected)
  expect(addressAfterSale(delivery)).toMatchObject({ id: 9, line1: expected.line, postal_code })
})

test.each([
  { of: 'the customer’s own address', order: { shipping_line1: 'House 5, Savar', location: savar } },
  { of: 'another street', order: { shipping_line1: 'Road 11', location: savar }, address: 'Road 11', location: savar },
  {
    of: 'another place',
    order: { shipping_line1: 'House 5, Savar', location: banani },
    address: 'House 5, Savar',
    location: banani,
  },
  { of: 'no address', order: { shipping_line1: null, location: null } },
  { of: 'no delivery', order: { fulfillment_type: 'pickup' as const, shipping_line1: 'Road 11', location: banani } },
])('a cart put aside with $of brings back what was entered', ({ order, address, location }) => {
  const entered = enteredIn({ fulfillment_type: 'delivery', ...order }, customer)
  expect(entered).toEqual(address && { address, location })
})

test('the place that the server has found for an address without one is nobody’s entry', () => {
  const unplaced = { addresses: [{ ...address, location: null }] } as unknown as Customer
  const order = { fulfillment_type: 'delivery', shipping_line1: 'House 5, Savar', location: savar } as const
  expect(enteredIn(order, unplaced)).toBeUndefined()
})

test('the notes name the address of a delivery above the remark', () => {
  const delivery = deliveryOf({ address: null, location: null }, customer)
  const remark = 'Call first'
  expect(orderNotes(delivery, { fulfillment: 'delivery', remark })).toBe('Deliver to Dhaka: House 5, Savar\nCall first')
  expect(orderNotes(delivery, { fulfillment: 'pickup', remark })).toBe('Call first')
})

test('a street, its place and what the way there costs go with their customer', () => {
  const none = newSale('delivery')
  const sale = { ...none, customer: '1', address: 'Road 11', location: savar }
  const charged = { ...sale, adjustments: { ...none.adjustments, shipping: '120.00' } }
  expect(withCustomer(charged, '2')).toEqual({ ...none, customer: '2' })
  expect(withCustomer(charged, '1')).toBe(charged)
  // What was entered before anybody was picked is theirs.
  expect(withCustomer({ ...charged, customer: '' }, '2')).toEqual({ ...charged, customer: '2' })
})
