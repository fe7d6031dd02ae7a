import { expect, test } from 'vitest'
import type { CustomerAddress } from '@/data/customers/customers'
import { customerMark } from './customer-mark'

const addresses = [{ line1: 'Rampur', area: null, city: 'Bhola', is_default: true } as CustomerAddress]

test.each([
  [{ phone: '8801711223344', addresses }, '01711-223344'],
  [{ phone: null, addresses, outstanding_balance: '700.00' }, 'Rampur, Bhola'],
  [{ phone: null, outstanding_balance: '700.00' }, 'owes ৳700.00'],
  [{ phone: null, outstanding_balance: '0.00' }, false],
])('%o is told apart by %s', (customer, mark) => {
  expect(customerMark(customer)).toBe(mark)
})
