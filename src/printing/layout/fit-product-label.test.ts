import { expect, test } from 'vitest'
import { EMPTY, type StoreSettings } from '@/data/settings-defaults'
import { fitProductLabel } from './fit-product-label'
import { barcodeLabelLayout, labelSize } from './label-layout'
import { printType } from './print-type'

const all = {
  header: 'Winter sale',
  name: 'King size bedsheet with two pillow covers — Green',
  code: '8941100000358',
  sku: 'SKU BED-KNG-GRE',
  oldPrice: '৳1,650.00',
  price: '৳1,450.00',
  unit: '1 pcs',
}

function fitted(paper: string, symbology: 'barcode' | 'qr', codeMm = symbology === 'qr' ? 22 : 12) {
  const layout = barcodeLabelLayout({ ...EMPTY, barcode_label_paper: paper } as StoreSettings)
  const type = printType(undefined, 'barcode_label')
  const label = fitProductLabel({
    texts: all,
    size: labelSize(layout),
    fontPt: layout.fontPt,
    type,
    symbology,
    codeMm,
    layout: 'side',
  })
  const left = Object.entries(label.texts).flatMap(([line, text]) => (text ? line : []))
  return { ...label, left: left.join(' ') }
}

test.each([
  ['roll_100x150', 'barcode', 'header name code sku oldPrice price unit'],
  ['sticker_38x25', 'barcode', 'header name code sku oldPrice price unit'],
  ['sticker_38x21', 'barcode', 'name code sku oldPrice price'],
  ['sticker_25x15', 'barcode', 'name oldPrice price'],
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
  expect(fitted('sticker_25x15', 'barcode')).toMatchObject({ fontPt: 5, codeMm: 5 })
  expect(fitted('sticker_25x15', 'qr')).toMatchObject({ fontPt: 5, codeMm: 8 })
})

test('a code that has no bars stays as text', () => {
  expect(fitted('sticker_25x15', 'barcode', 0).left).toContain('code')
})
