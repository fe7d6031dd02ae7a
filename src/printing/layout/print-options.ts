import type { ComboboxOption } from '@/ui/picker/options'
import {
  A_SERIES,
  B_SERIES,
  C_SERIES,
  CUSTOM_SIZE,
  DL_ENVELOPE,
  LABEL_ROLLS,
  NORTH_AMERICAN,
  type PaperSize,
  STICKERS,
} from './paper-sizes'

/** What the print settings offer. */

export function paperLabel(paper: PaperSize) {
  if (paper === CUSTOM_SIZE) return 'Custom size…'
  const lengths = `${paper.widthMm} × ${paper.heightMm} mm`
  return paper.name === lengths ? lengths : `${paper.name} — ${lengths}`
}

const options = (papers: PaperSize[]): ComboboxOption[] =>
  papers.map((paper) => ({ value: paper.key, label: paperLabel(paper), group: paper.group }))

/** For labels, the likeliest first. */
export const PAPER_OPTIONS = options([
  ...LABEL_ROLLS,
  ...STICKERS,
  ...NORTH_AMERICAN,
  ...A_SERIES,
  ...B_SERIES,
  ...C_SERIES,
  DL_ENVELOPE,
  CUSTOM_SIZE,
])

/** A full-page document needs a sheet. */
export const INVOICE_PAPER_OPTIONS = options([...A_SERIES, ...NORTH_AMERICAN, ...B_SERIES, CUSTOM_SIZE])

/** What the register prints when a sale completes. */
export const RECEIPT_DOCUMENT_OPTIONS = [
  { value: 'receipt', label: 'Thermal receipt — the slip a till printer cuts' },
  { value: 'invoice', label: 'Full invoice — the same A4 document the order list prints' },
]

export const WEIGHT_OPTIONS = [
  { value: 'normal', label: 'Normal' },
  { value: 'medium', label: 'Medium — a little heavier' },
  { value: 'bold', label: 'Bold — for faint thermal printers' },
]

export type Align = 'left' | 'center' | 'right'

export const ALIGN_OPTIONS: { value: Align; label: string }[] = [
  { value: 'left', label: 'Left' },
  { value: 'center', label: 'Centre' },
  { value: 'right', label: 'Right' },
]

export const ALIGN_CLASS: Record<Align, string> = { left: 'text-left', center: 'text-center', right: 'text-right' }

/** Places the blocks of a column. */
export const ALIGN_ITEMS_CLASS: Record<Align, string> = {
  left: 'items-start',
  center: 'items-center',
  right: 'items-end',
}

/** Places the blocks of a row. */
export const ALIGN_JUSTIFY_CLASS: Record<Align, string> = {
  left: 'justify-start',
  center: 'justify-center',
  right: 'justify-end',
}
