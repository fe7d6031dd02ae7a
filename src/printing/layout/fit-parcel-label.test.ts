/*
 * Checks what a parcel label gives up on small paper, without drawing one. `fitted` takes the same
 * path as the label component, from settings through layout and parts to `fitParcelLabel`.
 */
import { expect, test } from 'vitest'
import { EMPTY, type StoreSettings } from '@/data/settings/settings-defaults'
import { fitParcelLabel, type ParcelTexts } from './fit-parcel-label'
import { labelSize, shippingLabelLayout } from './label-layout'
import { printType } from './print-type'
import { shippingLabelParts } from './shipping-label-parts'

const parcel: ParcelTexts = {
  recipient: 'Abdullah Al Mamun Chowdhury',
  phone: '01670-118236',
  address: 'Flat 5B, Lake View Tower, Road 113, Gulshan, Dhaka 1212',
  notes: null,
  collect: ['Cash on delivery', '৳3,020.00'],
  items: 8,
  storePhone: true,
  storeAddress: false,
  logo: true,
  tracking: true,
  qr: true,
}
/**
 * Must equal the fit's own upper limit of address lines. Only its last forms go below that, so 12
 * means no line was given up.
 */
const WHOLE = 12

/**
 * The packing list is switched on because it is the first thing to give way.
 */
function fitted(paper: string, texts: Partial<ParcelTexts> = {}) {
  const settings = { ...EMPTY, shipping_label_paper: paper, shipping_label_show_items: true } as StoreSettings
  const layout = shippingLabelLayout(settings)
  return fitParcelLabel({
    texts: { ...parcel, ...texts },
    parts: shippingLabelParts(settings),
    size: labelSize(layout),
    fontPt: layout.fontPt,
    // Its letters are equally wide on every machine.
    type: { ...printType(settings, 'shipping_label'), fontCss: 'monospace' },
  })
}

// The list runs out before the sender goes, so "none" can only come with 0 lines.
test.each([
  ['roll_100x100', 'whole', 5],
  ['roll_100x75', 'whole', 5],
  ['roll_76x76', 'whole', 5],
  ['roll_100x50', 'whole', 3],
  ['sticker_60x40', 'none', 0],
])('on %s the sender stands %s, with %d lines of the packing list and the whole address', (paper, sender, items) => {
  expect(fitted(paper)).toMatchObject({ sender, items, addressLines: WHOLE })
})

test('a longer address makes the text smaller, not the address shorter', () => {
  const address = `${parcel.address}, opposite the old cinema hall, behind the blue gate, `.repeat(4)
  // Both labels have no items, so the address alone makes the difference.
  const label = fitted('roll_100x150', { address, items: 0 })
  expect(label.fontPt).toBeLessThan(fitted('roll_100x150', { items: 0 }).fontPt)
  expect(label.addressLines).toBe(WHOLE)
})
