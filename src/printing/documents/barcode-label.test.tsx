import type { ComponentProps } from 'react'
import { beforeEach, expect, test } from 'vitest'
import { render } from 'vitest-browser-react'
import { applyFormatConfig } from '@/ui/format'
import { BarcodeLabel } from './barcode-label'

beforeEach(() => applyFormatConfig({ currency: 'BDT', locale: 'en-BD', symbolPosition: 'left', decimals: 2 }))

const rice = { name: 'Miniket rice', value: '8941100512345', sku: 'MNK-5', price: '125500.00', unit: 'pcs' }
const size = { widthMm: 96, heightMm: 45 }

test.each<[string, Partial<ComponentProps<typeof BarcodeLabel>>, string]>([
  ['everything', {}, 'Miniket rice 8941100512345 SKU MNK-5 ৳125,500.00 1 pcs'],
  ['no SKU that is the code', { value: 'MNK-5' }, 'Miniket rice MNK-5 ৳125,500.00 1 pcs'],
  [
    'both prices',
    { price: '620', discountPrice: '560', sku: null },
    'Miniket rice 8941100512345 ৳620.00 ৳560.00 1 pcs',
  ],
  [
    'no discount that is none',
    { price: '620', discountPrice: '620', sku: null },
    'Miniket rice 8941100512345 ৳620.00 1 pcs',
  ],
  ['a measure as it is', { unit: ' 50gm ', price: null, sku: null }, 'Miniket rice 8941100512345 50gm'],
  [
    'the shop’s own lines',
    { storeName: 'Nishat', parts: { storeName: true, code: false, sku: false, unit: false, pricePrefix: 'MRP' } },
    'Nishat Miniket rice MRP ৳125,500.00',
  ],
  [
    'a code that bars can’t hold',
    { value: 'চাল-৫', parts: { code: false, sku: false, price: false, unit: false } },
    'Miniket rice চাল-৫',
  ],
  [
    'a code with a letter that passes for a control character',
    { value: 'NIÑO-5', parts: { code: false, sku: false, price: false, unit: false } },
    'Miniket rice NIÑO-5',
  ],
])('a label prints %s', async (_, label, text) => {
  const { container } = await render(<BarcodeLabel {...rice} size={size} {...label} />)
  const lines = [...container.querySelectorAll('p > *, p:not(:has(*))')].map((line) => line.textContent)
  expect(lines.join(' ')).toBe(text)
})
