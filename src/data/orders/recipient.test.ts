/*
 * Tables of cases that fix how an order's delivery address, its buyer and the address at the head
 * of its notes come out. Each row builds a small order by hand and calls the functions of
 * ./recipient directly, so nothing is fetched or mocked.
 */
import { expect, test } from 'vitest'
import type { OrderRow } from './orders'
import { buyerOf, formatDeliveryAddress, movedNotes, remarkOf } from './recipient'

/**
 * Every field null, so that a case names only the fields it is about.
 */
const none = {
  customer: null,
  shipping_line1: null,
  shipping_line2: null,
  shipping_area: null,
  shipping_city: null,
  shipping_district: null,
  shipping_postal_code: null,
  location: null,
}

/**
 * City and district are equal and line2 is null, so the expected line says Sylhet once and has no
 * gap.
 */
const saved = {
  default_address: {
    line1: 'House 9',
    line2: null,
    area: 'Zindabazar',
    city: 'Sylhet',
    district: 'Sylhet',
    postal_code: '3100',
  },
} as OrderRow['customer']

// Traced for the first full address: city D equals the district and is dropped from the places,
// then "D" and "E" are joined by a space. A second line counts only behind a first one. A single
// own field, such as the district Dhaka, sets the whole saved address aside.
test.each([
  ['nothing', {}, null],
  [
    'a city that repeats the district',
    {
      shipping_line1: 'A',
      shipping_line2: 'B',
      shipping_area: 'C',
      shipping_city: 'D',
      shipping_district: 'D',
      shipping_postal_code: 'E',
    },
    'A, B, C, D E',
  ],
  [
    'a city that repeats the area',
    { shipping_line1: 'A', shipping_line2: 'B', shipping_area: 'C', shipping_city: 'C', shipping_district: 'F' },
    'A, B, C, F',
  ],
  ['a second line without a first', { shipping_line2: 'B', shipping_district: 'F' }, 'F'],
  ['only a saved address', { customer: saved }, 'House 9, Zindabazar, Sylhet 3100'],
  ['its own district beside a saved address', { customer: saved, shipping_district: 'Dhaka' }, 'Dhaka'],
])('an order with %s', (_, fields, line) => {
  expect(formatDeliveryAddress({ ...none, ...fields })).toBe(line)
})

// The order always carries the number 222. Sadia gets it only where the recipient has her name;
// for Rokeya's parcel her phone stays null.
test.each([
  ['a guest', null, 'Rokeya', '222'],
  ['a customer with a number', { name: 'Sadia', phone: '111' }, 'Rokeya', '111'],
  ['a customer whose number only the order knows', { name: 'Sadia', phone: null }, 'Sadia', '222'],
  ['a customer who gives it to somebody else', { name: 'Sadia', phone: null }, 'Rokeya', null],
])('the bill of %s goes to whoever bought', (_, customer, recipient_name, phone) => {
  const order = { customer: customer as OrderRow['customer'], recipient_name, recipient_phone: '222' }
  expect(buyerOf(order)).toMatchObject({ name: customer?.name ?? 'Rokeya', phone })
})

test.each([
  ['Deliver to Dhaka: House 5\nCall first', {}, 'Deliver to Sylhet: House 9\nCall first'],
  ['Deliver to Dhaka: House 5\nCall first', { fulfillment_type: 'pickup' as const }, 'Call first'],
  ['Deliver to Dhaka: House 5', { fulfillment_type: 'pickup' as const }, null],
  ['Deliver to the guard', {}, 'Deliver to the guard'],
])('the notes "%s" follow an order that moves, also when that is sent once more', (notes, change, moved) => {
  const order = { shipping_city: 'Dhaka', shipping_line1: 'House 5', notes }
  const to = { shipping_city: 'Sylhet', shipping_line1: 'House 9', ...change }
  expect(movedNotes(order, to)).toBe(moved)
  // The second call stands for a repeated request: the order already has the new address and
  // notes, and the remark comes from the order as it was. The address must be neither lost nor
  // doubled.
  expect(movedNotes({ ...to, notes: moved }, to, remarkOf(order))).toBe(moved)
})
