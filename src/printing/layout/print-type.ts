import type { CSSProperties } from 'react'
import type { StoreSettings } from '@/data/settings/settings-defaults'
import { fontStylesheet, PRINT_FONT_OPTIONS } from './print-fonts'
import { readColor } from './read-setting'

export type PrintWeight = 'normal' | 'medium' | 'bold'

/** The face, weight and ink of a document. */
export interface PrintType {
  fontKey: string
  fontCss: string
  weight: PrintWeight
  color: string
  /** The face has Bengali letters of its own. */
  bangla: boolean
  /** A stylesheet to load for the face, where fonts come from an outside service. */
  stylesheet: string | null
}

export type PrintedDocument = 'receipt' | 'invoice' | 'shipping_label' | 'barcode_label' | 'qr_label'

export function printType(settings: StoreSettings | undefined, document: PrintedDocument, usual = 'system'): PrintType {
  const chosen = settings?.[`${document}_font`] ?? usual
  const font = PRINT_FONT_OPTIONS.find(({ value }) => value === chosen) ?? PRINT_FONT_OPTIONS[0]
  const weight = settings?.[`${document}_font_weight`]
  return {
    fontKey: font.value,
    fontCss: font.css,
    weight: weight === 'medium' || weight === 'bold' ? weight : 'normal',
    color: readColor(settings?.[`${document}_text_color`], '#000000'),
    bangla: font.bangla,
    stylesheet: fontStylesheet([font]),
  }
}

const LIGHTEST: Record<PrintWeight, number> = { normal: 400, medium: 500, bold: 600 }

/** The weights that a document has in place of the usual ones. */
export function weightsOf({ weight }: PrintType) {
  const lightest = LIGHTEST[weight]
  return { normal: lightest, medium: lightest + 100, semibold: lightest + 200, bold: lightest + 300 }
}

/** Put on a document's root, these move all its weights at once. */
export function typeVars(type: PrintType) {
  const weights = weightsOf(type)
  return {
    fontFamily: type.fontCss,
    color: type.color,
    '--print-w': weights.normal,
    '--print-w-medium': weights.medium,
    '--print-w-semibold': weights.semibold,
    '--print-w-bold': weights.bold,
  } as CSSProperties
}
