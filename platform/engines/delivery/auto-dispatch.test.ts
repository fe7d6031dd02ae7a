/*
 * Checks when an online order books its courier by itself, and what is noted when it can't. Each
 * case in the table runs outcomeAfter, which sets up a shop at a frozen time, places one order,
 * moves the clock on and reads the result. That is true for a booked parcel, false for none so
 * far, or the text of the reason that stands in the way.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { currentParcel, dispatchError } from '../../records/delivery'
import { locations } from '../../records/locations'
import type { OrderRecord } from '../../records/orders'
import { products } from '../../records/stock'
import { installedFeatures } from '../billing/addons'
import { orderLine } from '../orders/order-lines'
import { newOrder } from '../orders/order-new'
import { placeOrder } from '../orders/orders'
import { bookCourierByItself } from './auto-dispatch'

const HOUR = 3_600_000
const DHAKA = locations.find((one) => one.type === 'district' && one.name === 'Dhaka')?.id

/** Places an order on a Wednesday at 15:00, and answers whether it has booked its courier after some hours, or why it never will. */
async function outcomeAfter(
  hours: number,
  settings: Partial<StoreSettings>,
  input: Partial<OrderRecord> = {},
  isInstalled = true,
) {
  const { shop, send, world } = platformClient()
  // Frozen before the order is placed, since waits and daily runs are measured from here. 09:00
  // UTC is 15:00 in Dhaka.
  world.clock.freeze('2025-03-05T09:00:00Z')
  if (isInstalled) installedFeatures(shop).add('delivery_automation')
  // The case's own settings come last and so override the two defaults.
  await send('PUT /v1/settings', { auto_dispatch_online: true, fraud_check_enabled: true, ...settings })
  // Without variants, the order line needs no more than a product id.
  const product = products(shop).first((one) => one.variants.length === 0 && one.is_active)
  const draft = newOrder(shop, {
    recipient_name: 'Nadia Islam',
    recipient_phone: '8801999123450',
    shipping_line1: 'House 4, Road 2',
    location_id: DHAKA,
    ...input,
    items: [orderLine(shop, { product_id: product?.id ?? 0, quantity: 1 })],
  })
  const order = placeOrder(shop, draft, null)
  bookCourierByItself(shop, order, 'online')
  world.clock.advance(hours * HOUR)
  // The answer is dropped; what counts is that a request reaches the platform after the clock has
  // moved and before the outcome is read.
  await send('GET /v1/settings')
  // A noted reason goes first. Only without one does the existence of a parcel decide between true
  // and false.
  return dispatchError(shop, order) ?? currentParcel(shop, order.id) !== undefined
}

/**
 * Still pending, so it holds the booking back; a later case spreads it with the status completed
 * to show the difference.
 */
const PAYMENT = {
  id: 1,
  method: 'bKash',
  payment_method_id: null,
  is_booked: true,
  till_id: null,
  amount: '10.00',
  status: 'pending',
  reference: null,
  notes: null,
  paid_at: '2025-03-05T09:00:00Z',
} as const

const TO_PAY = { token: 'a', requires_online_payment: true, phone: null, email: null, channels: [] }

const DAILY = { auto_dispatch_timing: 'daily' } as const

// The hours sit close around each limit: 0.4 and 0.6 are 24 and 36 minutes, on either side of the
// default wait. 2.9 and 3 hours lead to 17:54 and 18:00, on either side of the default daily run.
// A run at 14:55 was over 5 minutes before the order, so 3 hours bring nothing, while 24 hours
// take in the next day's.
test.each<[string, boolean | string, Parameters<typeof outcomeAfter>]>([
  ['before its wait is over', false, [0.4, {}]],
  ['after its wait', true, [0.6, {}]],
  ['at once, without a wait', true, [0, { auto_dispatch_delay_minutes: 0 }]],
  ['before the daily run', false, [2.9, DAILY]],
  ['after the daily run', true, [3, DAILY]],
  ['after the run that it came too late for', false, [3, { ...DAILY, auto_dispatch_daily_at: '14:55' }]],
  ['after the next one', true, [24, { ...DAILY, auto_dispatch_daily_at: '14:55' }]],
  ['with automation off', false, [1, { auto_dispatch_online: false }]],
  [
    'for a buyer who refuses too much',
    'The buyer accepted 7 of 10 parcels, which is below 80%',
    [1, { auto_dispatch_min_delivery_rate: 80 }, { recipient_phone: '8801999123456' }],
  ],
  ['for a flagged order', 'High risk · 2 merchant fraud reports filed', [1, {}, { recipient_phone: '8801999123459' }]],
  ['without a zone', 'The delivery area is missing', [1, {}, { location_id: null, courier_id: 1 }]],
  ['without the add-on', false, [1, {}, {}, false]],
  ['while a payment awaits approval', false, [1, {}, { payments: [PAYMENT] }]],
  ['once it is approved', true, [1, {}, { payments: [{ ...PAYMENT, status: 'completed' }] }]],
  ['for an order that is to be paid online first', 'It was to be paid online first', [1, {}, { checkout: TO_PAY }]],
  ['for a pickup', false, [1, {}, { fulfillment_type: 'pickup' }]],
])('a courier is booked %s: %s', async (_, expected, given) => {
  // toBe is strict, so a reason can't pass for true, nor a missing parcel for a reason.
  expect(await outcomeAfter(...given)).toBe(expected)
})
