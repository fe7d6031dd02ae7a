import { beforeEach, expect, test } from 'vitest'
import type { SaleReceipt } from '@/data/counter/counter-receipt'
import { EMPTY } from '@/data/settings/settings-defaults'
import { applyFormatConfig } from '@/ui/format'
import { receiptTextLines } from './receipt-text'

beforeEach(() =>
  applyFormatConfig({ currency: 'BDT', locale: 'en-BD', symbolPosition: 'left', decimals: 2, timezone: 'Asia/Dhaka' }),
)

const receipt: SaleReceipt = {
  order_number: 'INV-0042',
  status: 'pending',
  payment_status: 'paid',
  subtotal: '123500.00',
  discount: '0.00',
  shipping: '0.00',
  tax: '0.00',
  total: '123500.00',
  paid: '123500.00',
  due: '0.00',
  change: '500.00',
  items: [{ name: 'Katan saree', sku: 'KS-1', quantity: 2, price: '61750.00', total: '123500.00' }],
  payments: [{ method: 'cash', amount: '124000.00', reference: null, paid_at: null }],
}

const at = new Date('2026-03-05T09:07:00Z')

test('a receipt names every amount exactly and leaves out what was not charged', () => {
  const shop = { ...EMPTY, name: 'Nishat Fashion House', receipt_footer_text: 'Thank you!\nNo returns.' }
  expect(receiptTextLines(receipt, shop, at)).toEqual([
    'Nishat Fashion House',
    'INV-0042',
    '5 Mar 2026, 03:07 pm',
    '--------------------------------',
    'Katan saree',
    '  2 x ৳61,750.00     ৳123,500.00',
    '--------------------------------',
    'Subtotal             ৳123,500.00',
    'Total                ৳123,500.00',
    '--------------------------------',
    'Cash                 ৳124,000.00',
    'Paid                 ৳123,500.00',
    'Change                   ৳500.00',
    '--------------------------------',
    'Thank you!',
    'No returns.',
  ])
})

test('a discount is taken off, and what is owed stands below what was paid', () => {
  const more = {
    discount: '50.00',
    tax: '5.00',
    shipping: '80.00',
    returned: '300.00',
    due: '20.00',
    due_date: '2026-03-31',
  }
  const waits = { unverified: '15.00', change: '0' }
  const owed = { ...receipt, ...more, ...waits }
  const rows = receiptTextLines(owed, EMPTY, at).map((line) => line.split(/ {2,}/))
  expect(rows).toEqual(
    expect.arrayContaining([
      ['Discount', '-৳50.00'],
      ['Tax / VAT', '৳5.00'],
      ['Shipping', '৳80.00'],
      ['Returned', '-৳300.00'],
      ['Awaiting verification', '৳15.00'],
      ['Balance due', '৳20.00'],
      ['To be paid by', '31 Mar 2026'],
    ]),
  )
  expect(rows.flat()).not.toContain('Change')
  const named = receiptTextLines(owed, { ...EMPTY, tax_label: 'GST' }, at)
  expect(named).toContainEqual(expect.stringMatching(/^GST +৳5.00$/))
})
