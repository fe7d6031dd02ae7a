import { expect, test } from 'vitest'
import { BARCODE_FOR_AMOUNT, BARCODE_TYPED } from '@/ui/scan/barcode'
import { checkWholesaleTiers, type TierRow } from './wholesale-tiers'

const tier = (min_qty: string, max_qty = '', price = '90', product_variant_id: number | null = null): TierRow => ({
  product_variant_id,
  min_qty,
  max_qty,
  price,
})
const OVERLAP = 'Overlaps another tier'

test.each([
  ['following ranges', [tier('1', '10'), tier('11')], {}],
  ['a gap, typed out of order', [tier('20', '30'), tier('1', '10')], {}],
  ['the same range for a variant', [tier('1', '10'), tier('1', '10', '80', 7)], {}],
  ['ranges that touch', [tier('1', '10'), tier('10', '20')], { 1: OVERLAP }],
  ['an open range before another', [tier('1'), tier('10', '20')], { 0: 'Open-ended tier must be last', 1: OVERLAP }],
  ['only neighbours', [tier('1', '100'), tier('10', '20'), tier('50', '60')], { 1: OVERLAP }],
  ['an empty row', [tier('', '', '')], { 0: 'Min qty must be ≥ 1' }],
  ['no price', [tier('5', '2', '')], { 0: 'Price required' }],
  [
    'codes that were scanned',
    [tier('1', '8941100000256'), tier('5', '9', '8941100000256.00', 7)],
    { 0: BARCODE_TYPED, 1: BARCODE_FOR_AMOUNT },
  ],
  ['a range backwards', [tier('5', '2')], { 0: 'Max must be ≥ min' }],
])('tiers: %s', (_, tiers, problems) => {
  expect(checkWholesaleTiers(tiers)).toEqual(problems)
})
