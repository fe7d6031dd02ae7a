import type { PrintType } from './print-type'

/** What text takes on paper, known before it is drawn: sheets that only print can't be measured. */

export const MM_PER_PT = 25.4 / 72

/** The next browser's letters may be a little wider. */
const SLACK = 1.02

let pen: CanvasRenderingContext2D | null

/** How wide text is, in its own size. */
export function textWidth(text: string, { fontCss }: PrintType, weight = 400) {
  pen ??= document.createElement('canvas').getContext('2d')
  if (!pen) return 0
  pen.font = `${weight} 100px ${fontCss}`
  // Figures print at equal widths.
  return (pen.measureText(text.replace(/\d/g, '0')).width / 100) * SLACK
}

/** How many rows these pieces fill, with a gap between those that share one. Longer pieces break anywhere. */
export function countRows(pieces: number[], width: number, gap: number) {
  let rows = 1
  let filled = 0
  for (const piece of pieces) {
    const end = filled === 0 ? piece : filled + gap + piece
    if (end <= width) {
      filled = end
      continue
    }
    const more = Math.ceil(piece / width)
    rows += filled === 0 ? more - 1 : more
    filled = piece - (more - 1) * width
  }
  return rows
}

/** The text as far as it fits into so many lines. Cut by the browser, the signs of the next line would show in the last one. */
export function cutToLines(text: string, isFitting: (text: string) => boolean) {
  const words = text.split(/\s+/)
  for (let count = words.length; count > 0; count--) {
    const cut = count < words.length ? `${words.slice(0, count).join(' ')}…` : text
    if (isFitting(cut)) return cut
  }
  return text
}

/** Measures text once, and then tells for any width how many lines it wraps into. */
export function wrapping(text: string, type: PrintType, weight?: number) {
  const words = text.split(/\s+/).map((word) => textWidth(word, type, weight))
  const space = textWidth(' ', type, weight)
  return (width: number) => countRows(words, width, space)
}
