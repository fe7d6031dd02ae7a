import { expect, test } from 'vitest'
import type { OrderStatus } from '@/data/orders/order-status'
import { obstacleTo, type Standing } from './standing'

const order = (status: OrderStatus, more: Partial<Standing> = {}) =>
  ({ status, fulfillment_type: 'delivery', paid: '0.00', payments: [], ...more }) as unknown as Standing

test.each<[OrderStatus, Standing, Standing | undefined, string]>([
  ['processing', order('pending'), order('completed'), 'status is Completed'],
  // Whoever sees that it is completed reopens it on purpose.
  ['processing', order('completed'), order('completed'), ''],
  ['completed', order('pending'), order('processing', { paid: '50.00' }), ''],
  ['processing', order('cancelled'), order('cancelled'), 'status is Cancelled'],
  ['cancelled', order('pending'), order('pending', { fulfillment_status: 'shipped' }), 'fulfillment is Shipped'],
  ['cancelled', order('cancelled'), order('cancelled'), 'status is Cancelled'],
  ['refunded', order('completed'), order('completed', { paid: '50.00' }), '৳50.00 is paid'],
  ['completed', order('pending'), order('pending', { archived_at: '2026-01-01' }), 'deleted'],
  ['completed', order('pending'), undefined, 'deleted'],
])('to %s from %j, by now %j: "%s"', (target, seen, now, obstacle) => {
  expect(obstacleTo(target, seen, now)).toBe(obstacle)
})
