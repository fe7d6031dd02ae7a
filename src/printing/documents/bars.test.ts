import { expect, test } from 'vitest'
import { barsFor } from './bars'

test.each([
  ['8941100000358', 80, { moduleMm: 0.5 }],
  ['8941100000358', 45, { moduleMm: 0.25 }],
  ['8941100000358', 20, { moduleMm: 0.125 }],
  ['TSH-BAS-RED-XL', 20, { problem: 'length' }],
  ['NIÑO-5', 80, { problem: 'letters' }],
])('the bars of %s on %d mm: %o', (value, widthMm, bars) => {
  expect(barsFor(value, widthMm)).toMatchObject(bars)
})
