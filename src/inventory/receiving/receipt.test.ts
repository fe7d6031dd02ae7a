import { expect, test } from 'vitest'
import { findScanned, NO_ENTRIES, readReceipt } from './receipt'

const rice = { id: 4, tracks_serial: true }
const soap = { id: 5, tracks_expiry: true }
const WHOLE = 'Enter a whole quantity above zero.'

test.each([
  ['a fraction', soap, { quantity: '2.5' }, { refusal: WHOLE }],
  ['nothing', soap, {}, { refusal: WHOLE }],
  ['less than nothing', soap, { quantity: '-1' }, { refusal: WHOLE }],
  [
    'the next code, scanned too early',
    soap,
    { quantity: '8941100512046' },
    { refusal: '8941100512046 looks like a barcode. Enter the quantity first.' },
  ],
  [
    'fewer serials than units',
    rice,
    { quantity: '3', serials: 'A\nB' },
    { refusal: 'Scanned 2 serial(s) for a quantity of 3.' },
  ],
  [
    'serials between blank lines',
    rice,
    { quantity: '২', serials: ' A \n\nB\n', lot_number: 'L1' },
    { body: { product_id: 4, product_variant_id: null, quantity: 2, serials: ['A', 'B'] } },
  ],
  [
    'a lot with a date alone',
    soap,
    { quantity: '12', lot_number: ' ', expiry_date: '2031-01-31', product_variant_id: '7' },
    { body: { product_id: 5, product_variant_id: 7, quantity: 12, expiry_date: '2031-01-31' } },
  ],
])('a receipt of %s', (_, product, entries, read) =>
  expect(readReceipt(product, { ...NO_ENTRIES, ...entries })).toEqual(read),
)

test('a code names a product, one of its variants, or whatever was found alone', () => {
  const mug = { barcode: null, sku: 'MUG-2', variants: [{ id: 21, sku: 'AB12-RED' }] }
  const bowl = { barcode: 'ab12', sku: null, variants: [] }
  const found = [mug, bowl]
  expect(findScanned(found, 'AB12')).toEqual({ product: bowl })
  expect(findScanned(found, 'mug-2')).toEqual({ product: mug })
  expect(findScanned(found, 'ab12-red')).toEqual({ product: mug, variantId: 21 })
  expect(findScanned(found, 'mug')).toBeUndefined()
  expect(findScanned([mug], 'mug')).toEqual({ product: mug })
})
