import { CUSTOM, findPaper, type PaperSize } from './paper-sizes'
import { paperLabel } from './print-options'

/** What a receipt prints on. It has a width only: a roll is cut where the sale ends. */
export interface ReceiptPaper {
  key: string
  label: string
  /** Millimetres. */
  width: number
  css: string
  group: string
}

/** Printers want pages, also on a roll. */
export const rollPage = (widthMm: number) => `${widthMm}mm 297mm`

const roll = (width: number): ReceiptPaper => ({
  key: `roll_${width}`,
  label: `${width} mm roll`,
  width,
  css: rollPage(width),
  group: 'Receipt rolls (continuous)',
})

function sheet(key: string): ReceiptPaper {
  const paper = findPaper(key) as PaperSize
  return { key, label: paperLabel(paper), width: paper.widthMm, css: paper.css, group: paper.group }
}

export const RECEIPT_PAPERS: ReceiptPaper[] = [
  ...[58, 76, 80, 112].map(roll),
  ...['a4', 'a5', 'letter', 'half-letter'].map(sheet),
  { key: CUSTOM, label: 'Custom width…', width: 0, css: '', group: 'Other' },
]

export const RECEIPT_PAPER_OPTIONS = RECEIPT_PAPERS.map(({ key, label, group }) => ({ value: key, label, group }))
