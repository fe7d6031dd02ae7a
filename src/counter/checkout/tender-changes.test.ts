import { expect, test } from 'vitest'
import type { TenderLine } from '@/counter/sale/tenders'
import type { PaymentMethod } from '@/data/payments/payment-methods'
import { payBy, payCash, payOnDelivery, quickCash, remainderOf, splitRest } from './tender-changes'

const pay = (amount: string, more: Partial<TenderLine> = {}): TenderLine => ({
  payment_method_id: '1',
  amount,
  reference: '',
  ...more,
})

test.each([
  [1234.5, ['1500.00'], { remaining: 0, change: 265.5 }],
  [0.3, ['0.10', '0.20'], { remaining: 0, change: 0 }],
  [9875, ['3000.00', '1500.00'], { remaining: 5375, change: 0 }],
  [60, [''], { remaining: 60, change: 0 }],
])('of %d, paid in %j, this is left: %j', (total, amounts, left) => {
  expect(
    remainderOf(
      total,
      amounts.map((amount) => pay(amount)),
    ),
  ).toEqual(left)
})

test.each([
  [1234.5, [1234.5, 1300, 1500, 2000]],
  [1000, [1000]],
  [250, [250, 300, 500, 1000]],
  [0, []],
])('for %d the cashier is offered %j', (total, amounts) => {
  expect(quickCash(total)).toEqual(amounts)
})

const methods = [{ id: 7 }, { id: 8 }] as PaymentMethod[]
const proven = pay('100.00', { reference: 'Eid', transaction_ref: 'BHK7', follows_total: false })
const split = pay('40.00', { payment_method_id: '8' })
const inFull = { amount: '250.00', follows_total: true }

test.each<[string, TenderLine[], TenderLine[]]>([
  [
    'another method alone pays everything',
    payBy([proven], '8', 250),
    [{ ...pay(''), payment_method_id: '8', reference: 'Eid', ...inFull }],
  ],
  [
    'beside a split it pays what it did',
    payBy([proven, split], '8', 250),
    [pay('100.00', { payment_method_id: '8', reference: 'Eid', follows_total: false }), split],
  ],
  [
    'the exact amount goes on following the total',
    payCash([], 250, 250),
    [pay('', { payment_method_id: '', ...inFull })],
  ],
  ['a note does not', payCash([split], 500, 250), [{ ...split, amount: '500.00', follows_total: false }]],
  ['on delivery leaves the splits', payOnDelivery([proven, split], methods), [pay('', { reference: 'Eid' }), split]],
  ['on delivery without a method takes the first', payOnDelivery([], methods), [pay('', { payment_method_id: '7' })]],
  ['a split takes the rest', splitRest([proven], methods, 150), [proven, pay('150.00', { payment_method_id: '7' })]],
  ['a split needs no method', splitRest([proven], [], 150), [proven, pay('150.00', { payment_method_id: '' })]],
])('%s', (_, tenders, expected) => {
  expect(tenders).toEqual(expected)
})
