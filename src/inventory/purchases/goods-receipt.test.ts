import { expect, test } from 'vitest'
import type { PurchaseOrderItem } from '@/data/inventory/purchase-orders'
import { receiptOf, startReceipt } from './goods-receipt'

const line = (id: number, remaining_quantity: number, more: Partial<PurchaseOrderItem> = {}) =>
  ({ id, remaining_quantity, tracks_expiry: false, expiry_date: null, ...more }) as PurchaseOrderItem

const soap = line(2, 5, { tracks_expiry: true, expiry_date: '2031-01-31' })
const items = [line(1, 10), soap, line(3, 0, { tracks_expiry: true })]

const typed = (...quantities: string[]) => ({
  receive_all: false,
  lines: Object.fromEntries(quantities.map((quantity, index) => [index + 1, { quantity, expiry_date: '' }])),
})

test.each([
  ['everything without dates', [items[0]], startReceipt({ items }), { receive_all: true }],
  [
    'everything, with the dates of open lines that expire',
    items,
    startReceipt({ items }),
    { receive_all: true, items: [{ id: 2, expiry_date: '2031-01-31' }] },
  ],
  [
    'never more than remains, and a cleared date as none',
    items,
    typed('4', '12', '3'),
    {
      items: [
        { id: 1, quantity: 4 },
        { id: 2, quantity: 5, expiry_date: null },
      ],
    },
  ],
  ['nothing at all', items, typed('0', ''), undefined],
])('a receipt of %s', (_, lines, entries, sent) => expect(receiptOf(lines, entries)).toEqual(sent))
