import type { StoreSettings } from '@/data/settings/settings-defaults'
import { CUSTOM, findPaper, type Sheet } from './paper-sizes'
import { readPositive } from './read-setting'

type Document = 'invoice' | 'shipping_label' | 'barcode_label' | 'qr_label'

/** The paper of a document. One that is not in the catalogue gives A4. */
export function readSheet(
  settings: StoreSettings | undefined,
  document: Document,
  usual: { paper: string; width: number; height: number },
): Sheet {
  const key = settings?.[`${document}_paper`] ?? usual.paper
  if (key === CUSTOM) {
    return {
      paper: CUSTOM,
      paperWidthMm: readPositive(settings?.[`${document}_paper_width_mm`], usual.width),
      paperHeightMm: readPositive(settings?.[`${document}_paper_height_mm`], usual.height),
    }
  }
  const known = findPaper(key)
  return known
    ? { paper: key, paperWidthMm: known.widthMm, paperHeightMm: known.heightMm }
    : { paper: 'a4', paperWidthMm: 210, paperHeightMm: 297 }
}

export const printRule = (size: string, marginMm: number) =>
  `@media print { @page { size: ${size}; margin: ${marginMm}mm; } }`

/** The rule that gives the printed page its size and margin. */
export function pageRule({ marginMm, ...sheet }: Sheet & { marginMm: number }) {
  const size = sheet.paper === CUSTOM ? `${sheet.paperWidthMm}mm ${sheet.paperHeightMm}mm` : findPaper(sheet.paper)?.css
  return printRule(size ?? 'a4', marginMm)
}
