/*
 * Checks how stored print settings become layouts, page rules, label grids, type and font
 * addresses. Most tests lay a few odd values over `EMPTY` and compare only the fields that these
 * values should affect. Others call the readers without settings, which pins down the fallbacks in
 * the code apart from the defaults of a new shop.
 */
import { expect, test } from 'vitest'
import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import { invoiceLayout, invoiceParts } from './invoice-layout'
import { barcodeLabelLayout, labelsPerPage, layoutVars, qrLabelLayout, shippingLabelLayout } from './label-layout'
import { labelParts } from './label-parts'
import { findPaper, paperName } from './paper-sizes'
import { fontStylesheet, PRINT_FONT_OPTIONS } from './print-fonts'
import { INVOICE_PAPER_OPTIONS, PAPER_OPTIONS } from './print-options'
import { printType, typeVars } from './print-type'
import { receiptLayout, receiptPageRule, receiptParts } from './receipt-layout'
import { RECEIPT_PAPER_OPTIONS } from './receipt-papers'
import { pageRule } from './sheet'
import { shippingLabelParts } from './shipping-label-parts'

/** A stored record, which may hold anything. */
const stored = (values: Partial<Record<keyof StoreSettings, unknown>>) => ({ ...EMPTY, ...values }) as StoreSettings

// Sizes in a series come from halving the longer side and rounding down: C4 is 229 × 324, so C5 is
// 162 × 229. Inches are rounded to a tenth of a millimetre, as 3 in to 76.2. Papers without a page
// keyword are written as two lengths.
test.each([
  ['a3', 297, 420, 'a3'],
  ['a6', 105, 148, '105mm 148mm'],
  ['b6', 125, 176, '125mm 176mm'],
  ['c4', 229, 324, '229mm 324mm'],
  ['c10', 28, 40, '28mm 40mm'],
  ['executive', 184.1, 266.7, '184.1mm 266.7mm'],
  ['index-3x5', 76.2, 127, '76.2mm 127mm'],
  ['ledger', 431.8, 279.4, 'ledger landscape'],
  ['roll_100x150', 100, 150, '100mm 150mm'],
])('the paper %s is %d × %d mm', (key, widthMm, heightMm, css) => {
  expect(findPaper(key)).toMatchObject({ widthMm, heightMm, css })
})

test('papers are offered by their names and lengths', () => {
  for (const options of [PAPER_OPTIONS, INVOICE_PAPER_OPTIONS, RECEIPT_PAPER_OPTIONS]) {
    // The value is what gets stored, so two options that share one could not be told apart.
    expect(new Set(options.map(({ value }) => value)).size).toBe(options.length)
  }
  const labels = Object.fromEntries(PAPER_OPTIONS.map(({ value, label }) => [value, label]))
  expect(labels).toMatchObject({
    a4: 'A4 — 210 × 297 mm',
    roll_100x150: '100 × 150 mm',
    'index-3x5': 'Index card 3 × 5 in — 76.2 × 127 mm',
    custom: 'Custom size…',
  })
  // Custom paper is named by its own lengths, because its catalogue entry holds only zeros.
  expect(paperName({ paper: 'custom', paperWidthMm: 62, paperHeightMm: 29 })).toBe('62 × 29 mm')
})

test('without settings everything has its usual layout', () => {
  expect(shippingLabelLayout()).toEqual({
    paper: 'roll_100x150',
    paperWidthMm: 100,
    paperHeightMm: 150,
    marginMm: 2,
    columns: 1,
    heightMm: 70,
    gapMm: 2,
    fontPt: 9,
    align: 'left',
  })
  expect(invoiceLayout()).toMatchObject({ paper: 'a4', marginMm: 12, fontPt: 10, accent: '#171717' })
  // The content is the paper less both margins: 80 − 2 × 4 = 72.
  expect(receiptLayout()).toEqual({ paper: 'roll_80', widthMm: 80, marginMm: 4, contentWidthMm: 72, fontPx: 12 })
  expect(printType(undefined, 'receipt', 'mono')).toMatchObject({ fontKey: 'mono', weight: 'normal', stylesheet: null })
})

test('the usual values of a resolver are those of a new shop', () => {
  // The fallbacks in the code and the values in `EMPTY` have to move together; the QR code here
  // and the receipt's footer below are the two accepted differences.
  expect(invoiceParts(EMPTY)).toEqual({ ...invoiceParts(), qr: true })
  expect(receiptParts(EMPTY)).toEqual({ ...receiptParts(), footerText: 'Thank you for your purchase!' })
  expect(shippingLabelParts(EMPTY)).toEqual(shippingLabelParts())
  expect(labelParts(EMPTY, 'barcode')).toEqual(labelParts(undefined, 'barcode'))
  expect(labelParts(EMPTY, 'qr')).toEqual(labelParts(undefined, 'qr'))
  expect([shippingLabelLayout, barcodeLabelLayout, qrLabelLayout].map((layout) => layout(EMPTY))).toEqual(
    [shippingLabelLayout, barcodeLabelLayout, qrLabelLayout].map((layout) => layout()),
  )
})

test.each([
  ['receipt', receiptParts],
  ['invoice', invoiceParts],
  ['shipping_label', shippingLabelParts],
] as const)('each switch of the %s shows or hides a block of its own', (document, partsOf) => {
  // Flips one switch at a time and collects the names of the parts that then differ from those of
  // `EMPTY`. Switches are found by their key's prefix, so a new one is covered without a change
  // here.
  const changed = Object.entries(EMPTY).flatMap(([key, value]) => {
    if (!key.startsWith(`${document}_show_`)) return []
    const parts = Object.entries(partsOf(stored({ [key]: !value })))
    // The extra array survives `flatMap`, which flattens one level, so a switch that changes
    // nothing still counts as an empty list.
    return [parts.filter(([name, part]) => part !== Object(partsOf(EMPTY))[name]).map(([name]) => name)]
  })
  expect(new Set(changed.flat()).size).toBe(changed.length)
  // The count above could also come out right if one switch changed two parts and another none, so
  // each must change exactly one.
  expect(changed.every(({ length }) => length === 1)).toBe(true)
})

// A roll has one column whatever is stored, and a count that is broken or zero falls back to 1.
// Unknown paper becomes A4, while custom paper replaces each unusable length by the label's usual
// one. Zero is refused as a height but kept as a gap or margin. Alignment is matched with its
// case.
test.each([
  [{ shipping_label_columns: 3 }, { columns: 1 }],
  [{ shipping_label_columns: 3, shipping_label_paper: 'a4' }, { columns: 3 }],
  [{ shipping_label_columns: 2.5, shipping_label_paper: 'a4' }, { columns: 1 }],
  [{ shipping_label_columns: 0, shipping_label_paper: 'a4' }, { columns: 1 }],
  [{ shipping_label_paper: 'papyrus' }, { paper: 'a4', paperWidthMm: 210, paperHeightMm: 297 }],
  [
    { shipping_label_paper: 'custom', shipping_label_paper_width_mm: 0, shipping_label_paper_height_mm: null },
    { paperWidthMm: 100, paperHeightMm: 150 },
  ],
  [
    { shipping_label_height_mm: null, shipping_label_gap_mm: null },
    { heightMm: 70, gapMm: 2 },
  ],
  [
    { shipping_label_height_mm: 0, shipping_label_margin_mm: -3 },
    { heightMm: 70, marginMm: 2 },
  ],
  [
    { shipping_label_gap_mm: 0, shipping_label_margin_mm: 0 },
    { gapMm: 0, marginMm: 0 },
  ],
  [{ shipping_label_align: 'Center' }, { align: 'left' }],
])('the label settings %o are read as %o', (settings, layout) => {
  expect(shippingLabelLayout(stored(settings))).toMatchObject(layout)
})

// Null ends at the least size, 7, while a word gives the usual 10. A colour is trimmed and keeps
// its case, but eight digits or a colour name fall back.
test.each([
  [{ invoice_font_pt: 20 }, { fontPt: 14 }],
  [{ invoice_font_pt: null }, { fontPt: 7 }],
  [{ invoice_font_pt: 'large' }, { fontPt: 10 }],
  [{ invoice_accent_color: ' #1D4ED8 ' }, { accent: '#1D4ED8' }],
  [{ invoice_accent_color: '#12345678' }, { accent: '#171717' }],
  [{ invoice_accent_color: 'red' }, { accent: '#171717' }],
  [{ invoice_paper: 'roll_100x150' }, { paper: 'roll_100x150', paperWidthMm: 100 }],
])('the invoice settings %o are read as %o', (settings, layout) => {
  expect(invoiceLayout(stored(settings))).toMatchObject(layout)
})

// A margin of 40 on a 58 mm roll is cut to 24, since 58 − 2 × 24 leaves 10 mm for the content.
// Paper of 8 mm is narrower than that, so its margin drops to 0. A label roll is no receipt paper
// and gives way to the 80 mm roll.
test.each([
  [{ receipt_font_scale: 2 }, { fontPx: 18 }],
  [{ receipt_paper: 'roll_58', receipt_font_scale: 0.5 }, { fontPx: 6 }],
  [
    { receipt_paper: 'roll_58', receipt_margin_mm: 40 },
    { marginMm: 24, contentWidthMm: 10 },
  ],
  [
    { receipt_paper: 'custom', receipt_width_mm: 8 },
    { marginMm: 0, contentWidthMm: 8 },
  ],
  [{ receipt_paper: 'roll_100x150' }, { paper: 'roll_80', widthMm: 80 }],
])('the receipt settings %o are read as %o', (settings, layout) => {
  expect(receiptLayout(stored(settings))).toMatchObject(layout)
})

test('blank wording prints the usual heading, and no terms', () => {
  const parts = invoiceParts(stored({ invoice_title: '  ', invoice_terms_text: '  ' }))
  expect(parts).toMatchObject({ title: 'Invoice', termsText: null })
})

test('the page has the size and margin of the document', () => {
  expect(pageRule(shippingLabelLayout())).toBe('@media print { @page { size: 100mm 150mm; margin: 2mm; } }')
  expect(pageRule(invoiceLayout())).toBe('@media print { @page { size: a4; margin: 12mm; } }')
  // A receipt layout holds no height, yet the rule has to name one: 297 mm for either roll here.
  expect(receiptPageRule(receiptLayout())).toBe('@media print { @page { size: 80mm 297mm; margin: 4mm; } }')
  const roll = receiptLayout(stored({ receipt_paper: 'custom', receipt_width_mm: 62.5 }))
  expect(receiptPageRule(roll)).toContain('size: 62.5mm 297mm;')
})

// Rows are (printable height + gap) / (row + gap), rounded down. By default that is (146 + 2) /
// (45 + 2), so 3; on A4 it is (287 + 2) / (30 + 2), so 9 rows of 3 columns make 27. A label of 400
// mm would give 0 rows, but a page holds at least one.
test.each([
  [{}, 3],
  [{ barcode_label_height_mm: 70 }, 2],
  [{ barcode_label_height_mm: 400 }, 1],
  [
    {
      barcode_label_paper: 'a4',
      barcode_label_margin_mm: 5,
      barcode_label_columns: 3,
      barcode_label_height_mm: 30,
    },
    27,
  ],
])('labels laid out by %o stand %d to a page', (settings, count) => {
  expect(labelsPerPage(barcodeLabelLayout(stored(settings)))).toBe(count)
})

// The usual 45 mm row is limited to the sticker less its margins: 30 − 2 × 2 = 26.
test('a label higher than its sticker is not cut in two', () => {
  expect(layoutVars(barcodeLabelLayout(stored({ barcode_label_paper: 'sticker_50x30' })))).toMatchObject({
    '--print-row-h': '26mm',
  })
})

test.each([
  [
    { receipt_font: 'serif', receipt_font_weight: 'bold' },
    { fontKey: 'serif', bangla: true, weight: 'bold' },
  ],
  [
    { receipt_font: 'papyrus', receipt_font_weight: 'heavy' },
    { fontKey: 'system', weight: 'normal' },
  ],
])('the type settings %o are read as %o', (settings, type) => {
  expect(printType(stored(settings), 'receipt')).toMatchObject(type)
})

test('one setting moves all weights of a document', () => {
  expect(typeVars(printType(stored({ invoice_font_weight: 'medium' }), 'invoice'))).toMatchObject({
    '--print-w': 500,
    '--print-w-bold': 800,
  })
})

test('an outside font service is asked for each family once', () => {
  // Picks by position: the system font comes first, monospace second, and the first remaining
  // storefront font third.
  const [system, , siliguri] = PRINT_FONT_OPTIONS
  expect(fontStylesheet([system, siliguri, siliguri], 'https://fonts.test')).toBe(
    'https://fonts.test/css2?family=Hind+Siliguri:wght@400;500;600;700;800;900&display=swap',
  )
  // The system font has no family to ask for, so there is no address even though a service is
  // given.
  expect(fontStylesheet([system], 'https://fonts.test')).toBeNull()
})
