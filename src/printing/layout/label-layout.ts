import type { CSSProperties } from 'react'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import type { Sheet } from './paper-sizes'
import type { Align } from './print-options'
import { readAlign, readBounded, readCount, readLength, readPositive } from './read-setting'
import { readSheet } from './sheet'

/** A sheet or roll of labels in rows and columns. Lengths are millimetres. */
export interface LabelLayout extends Sheet {
  marginMm: number
  columns: number
  /** The height of a row. */
  heightMm: number
  /** Between rows and between columns. */
  gapMm: number
  fontPt: number
  /** How the text stands in the label. */
  align: Align
}

interface Usual {
  paper: string
  width: number
  height: number
  heightMm: number
  gapMm: number
  font: [usual: number, least: number, most: number]
  align: Align
}

const labelLayout =
  (label: 'shipping_label' | 'barcode_label' | 'qr_label', usual: Usual) =>
  (settings?: StoreSettings): LabelLayout => {
    const sheet = readSheet(settings, label, usual)
    return {
      ...sheet,
      marginMm: readLength(settings?.[`${label}_margin_mm`], 2),
      // A roll is as wide as its label.
      columns: sheet.paper.startsWith('roll_') ? 1 : readCount(settings?.[`${label}_columns`], 1),
      heightMm: readPositive(settings?.[`${label}_height_mm`], usual.heightMm),
      gapMm: readLength(settings?.[`${label}_gap_mm`], usual.gapMm),
      fontPt: readBounded(settings?.[`${label}_font_pt`], ...usual.font),
      align: readAlign(settings?.[`${label}_align`], usual.align),
    }
  }

export const shippingLabelLayout = labelLayout('shipping_label', {
  paper: 'roll_100x150',
  width: 100,
  height: 150,
  heightMm: 70,
  gapMm: 2,
  font: [9, 6, 14],
  align: 'left',
})

export const barcodeLabelLayout = labelLayout('barcode_label', {
  paper: 'roll_100x150',
  width: 50,
  height: 30,
  heightMm: 45,
  gapMm: 2,
  font: [9, 5, 16],
  align: 'center',
})

export const qrLabelLayout = labelLayout('qr_label', {
  paper: 'roll_100x100',
  width: 50,
  height: 30,
  heightMm: 30,
  gapMm: 3,
  font: [12, 5, 16],
  align: 'left',
})

const printableHeight = ({ paperHeightMm, marginMm }: LabelLayout) => paperHeightMm - 2 * marginMm

/** A label that is higher than its page would be cut in two, so it gets the page's height. */
const rowHeight = (layout: LabelLayout) => {
  const most = printableHeight(layout)
  return most > 0 ? Math.min(layout.heightMm, most) : layout.heightMm
}

/** Rows that fill the page exactly must not lose one to the last decimal. */
const HAIR = 1e-6

export const labelsPerPage = (layout: LabelLayout) => {
  const rows = Math.floor((printableHeight(layout) + layout.gapMm) / (layout.heightMm + layout.gapMm) + HAIR)
  return Math.max(1, rows) * layout.columns
}

export interface LabelSize {
  widthMm: number
  heightMm: number
}

/** One cell of the grid. */
export const labelSize = (layout: LabelLayout): LabelSize => ({
  widthMm: (layout.paperWidthMm - 2 * layout.marginMm - (layout.columns - 1) * layout.gapMm) / layout.columns,
  heightMm: rowHeight(layout),
})

/** What the grid of labels in `styles/print.css` is drawn by. */
export const layoutVars = (layout: LabelLayout) =>
  ({
    '--print-cols': layout.columns,
    '--print-row-h': `${rowHeight(layout)}mm`,
    '--print-gap': `${layout.gapMm}mm`,
  }) as CSSProperties
