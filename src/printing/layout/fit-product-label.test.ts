/*
 * Checks which lines and sizes a product label keeps when it is fitted to a given paper. The
 * helper takes the default settings with only the paper changed, derives the size of one label
 * from that layout, fits the sample texts and lists the names of the lines that are left. The
 * tests compare that list, the reduced sizes and the cut name.
 */
import { expect, test } from 'vitest'
import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import { fitProductLabel } from './fit-product-label'
import { barcodeLabelLayout, labelSize } from './label-layout'
import { printType } from './print-type'

const all = {
  header: 'Winter sale',
  name: 'King size bedsheet with two pillow covers — Green',
  code: '8941100000358',
  sku: 'SKU BED-KNG-GRE',
  oldPrice: '৳16,500.00',
  price: '৳14,500.00',
  unit: '1 pcs',
}

function fitted(paper: string, symbology: 'barcode' | 'qr', codeMm = symbology === 'qr' ? 22 : 12, name = all.name) {
  const layout = barcodeLabelLayout({ ...EMPTY, barcode_label_paper: paper } as StoreSettings)
  // Its letters are equally wide on every machine.
  const type = { ...printType(undefined, 'barcode_label'), fontCss: 'monospace' }
  const label = fitProductLabel({
    texts: { ...all, name },
    size: labelSize(layout),
    fontPt: layout.fontPt,
    type,
    symbology,
    codeMm,
    layout: 'side',
  })
  // Dropped lines stay as keys with an undefined value, so they are filtered out here; the rest
  // keep the order of `all`.
  const left = Object.entries(label.texts).flatMap(([line, text]) => (text ? line : []))
  return { ...label, left: left.join(' ') }
}

// A label is its paper less the margins: with 2 mm on each side, the 25 × 15 sticker leaves 21 ×
// 11 mm.
test.each([
  ['roll_100x150', 'barcode', 'header name code sku oldPrice price unit'],
  ['sticker_38x25', 'barcode', 'header name code sku oldPrice price unit'],
  ['sticker_38x21', 'barcode', 'name code sku oldPrice price'],
  ['sticker_25x15', 'barcode', 'name price'],
  ['sticker_50x30', 'qr', 'header name code sku oldPrice price unit'],
  ['sticker_25x15', 'qr', 'price'],
] as const)('on %s a label with a %s says %s', (paper, symbology, lines) => {
  expect(fitted(paper, symbology).left).toBe(lines)
})

test('text and code are drawn smaller before a line gives way, but never so small that nobody reads them', () => {
  expect(fitted('roll_100x150', 'barcode')).toMatchObject({ fontPt: 9, codeMm: 12 })
  const small = fitted('sticker_50x25', 'barcode')
  expect(small.fontPt).toBeLessThan(9)
  expect(small.codeMm).toBeLessThan(12)
  const least = fitted('sticker_25x15', 'qr')
  // 5 pt and 8 mm are the lower ends of the ranges for letters and for a square.
  expect(least.fontPt).toBeGreaterThanOrEqual(5)
  expect(least.codeMm).toBeGreaterThanOrEqual(8)
})

test('a name is cut where its third line would begin', () => {
  const long = `${all.name}, ${all.name}, ${all.name}`
  expect(fitted('sticker_50x30', 'barcode', 12, long).texts.name).toBe(
    'King size bedsheet with two pillow covers — Green, King size…',
  )
  expect(fitted('sticker_50x30', 'barcode').texts.name).toBe(all.name)
})

test('a code that has no bars stays as text', () => {
  // A height of 0 removes the step that drops the code, whereas the same sticker with 12 mm bars
  // loses it.
  expect(fitted('sticker_25x15', 'barcode', 0).left).toContain('code')
})
