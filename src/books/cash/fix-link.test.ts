import { expect, test } from 'vitest'
import { fixLinkOf } from './fix-link'

test.each([
  ['PO-42', 'Fix in PO #42', '/dashboard/purchase-orders?id=42'],
  ['ADJ-7', 'Fix in stock adjustment', '/dashboard/inventory/adjustments'],
  ['PO-12A', 'Fix in order #PO-12A', '/dashboard/orders'],
  ['ORD-10486', 'Fix in order #ORD-10486', '/dashboard/orders'],
  ['OPENING', undefined, undefined],
  ['COD-3', undefined, undefined],
  [null, undefined, undefined],
])('%s: %s', (reference, label, href) => {
  expect(fixLinkOf(reference) ?? {}).toEqual(label ? { label, href } : {})
})
