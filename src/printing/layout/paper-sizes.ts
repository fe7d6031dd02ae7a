/** Every sheet, roll and sticker that a document can be printed on. Lengths are millimetres. */
export interface PaperSize {
  /** As the print settings store it. */
  key: string
  name: string
  widthMm: number
  heightMm: number
  /** The heading under which pickers list it. */
  group: string
  /** The size as a page rule names it. */
  css: string
}

export const CUSTOM = 'custom'

/** The sizes that page rules know by name. That of Ledger is upright, the paper lies. */
const PAGE_KEYWORDS: Record<string, string> = {
  ...Object.fromEntries(['a3', 'a4', 'a5', 'b4', 'b5', 'letter', 'legal'].map((key) => [key, key])),
  ledger: 'ledger landscape',
}

const size = (key: string, name: string, group: string, widthMm: number, heightMm: number): PaperSize => ({
  key,
  name,
  widthMm,
  heightMm,
  group,
  css: PAGE_KEYWORDS[key] ?? `${widthMm}mm ${heightMm}mm`,
})

/** Eleven sizes, each the larger one folded in half. */
function series(letter: string, group: string, width: number, height: number): PaperSize[] {
  const sizes: PaperSize[] = []
  for (let step = 0; step <= 10; step++) {
    sizes.push(size(`${letter.toLowerCase()}${step}`, `${letter}${step}`, group, width, height))
    ;[width, height] = [Math.floor(height / 2), width]
  }
  return sizes
}

const fromInches = (inches: number) => Math.round(25.4 * inches * 10) / 10

const american = (key: string, name: string, width: number, height: number) =>
  size(key, name, 'North American', fromInches(width), fromInches(height))

const cut = (kind: string, group: string, sizes: [number, number][]) =>
  sizes.map(([width, height]) => size(`${kind}_${width}x${height}`, `${width} × ${height} mm`, group, width, height))

export const A_SERIES = series('A', 'A series (ISO 216)', 841, 1189)
export const B_SERIES = series('B', 'B series (ISO 216)', 1000, 1414)

const ENVELOPES = 'C series — envelopes (ISO 216)'
export const C_SERIES = series('C', ENVELOPES, 917, 1297)
export const DL_ENVELOPE = size('dl', 'DL envelope', ENVELOPES, 110, 220)

export const NORTH_AMERICAN = [
  american('letter', 'Letter', 8.5, 11),
  american('legal', 'Legal', 8.5, 14),
  american('half-letter', 'Half Letter / Statement', 5.5, 8.5),
  american('junior-legal', 'Junior Legal', 5, 8),
  american('government-letter', 'Government Letter', 8, 10.5),
  american('executive', 'Executive', 7.25, 10.5),
  american('folio', 'Folio / Foolscap', 8.5, 13),
  american('tabloid', 'Tabloid', 11, 17),
  american('ledger', 'Ledger', 17, 11),
  american('index-3x5', 'Index card 3 × 5 in', 3, 5),
  american('index-4x6', 'Index card 4 × 6 in', 4, 6),
  american('index-5x8', 'Index card 5 × 8 in', 5, 8),
]

export const LABEL_ROLLS = cut('roll', 'Thermal / courier label rolls', [
  [100, 150],
  [100, 100],
  [100, 75],
  [100, 50],
  [80, 80],
  [76, 76],
])

export const STICKERS = cut('sticker', 'Die-cut sticker & label stock', [
  [25, 15],
  [32, 19],
  [38, 21],
  [38, 25],
  [40, 30],
  [50, 25],
  [50, 30],
  [50, 40],
  [60, 40],
  [70, 50],
  [75, 50],
  [100, 75],
])

/** Its lengths are settings of each document. */
export const CUSTOM_SIZE: PaperSize = {
  key: CUSTOM,
  name: 'Custom size',
  widthMm: 0,
  heightMm: 0,
  group: 'Other',
  css: '',
}

const CATALOGUE = new Map(
  [...A_SERIES, ...B_SERIES, ...C_SERIES, DL_ENVELOPE, ...NORTH_AMERICAN, ...LABEL_ROLLS, ...STICKERS, CUSTOM_SIZE].map(
    (paper) => [paper.key, paper],
  ),
)

export const findPaper = (key: string) => CATALOGUE.get(key)

/** A sheet as a layout holds it: the lengths count for custom paper. */
export interface Sheet {
  paper: string
  paperWidthMm: number
  paperHeightMm: number
}

export const paperName = ({ paper, paperWidthMm, paperHeightMm }: Sheet) =>
  (paper !== CUSTOM && findPaper(paper)?.name) || `${paperWidthMm} × ${paperHeightMm} mm`
