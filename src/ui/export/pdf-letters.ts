import type { jsPDF } from 'jspdf'
import { readDataUrl } from './image-data'

export type Colour = [red: number, green: number, blue: number]
export type Align = 'left' | 'center' | 'right'

interface Lettering {
  x: number
  /** The baseline. */
  y: number
  size: number
  colour: Colour
  /** What the line is written on. */
  ground?: Colour
  align?: Align
}

export const WHITE: Colour = [255, 255, 255]
export const FONT = 'NotoSansBengali'
const FILE = `${FONT}-Regular.ttf`

let font: Promise<string> | undefined

/** The font's file as base64, fetched once per page load. After a failure the next export tries again. */
function loadFont() {
  font ??= fetchFont().catch((error) => {
    font = undefined
    throw error
  })
  return font
}

async function fetchFont() {
  const answer = await fetch(`/fonts/${FILE}`)
  if (!answer.ok) throw new Error('The font could not be loaded')
  const content = await answer.blob()
  document.fonts.add(await new FontFace(FONT, await content.arrayBuffer()).load())
  return (await readDataUrl(content)).split(',')[1]
}

export async function embedFont(pdf: jsPDF) {
  pdf.addFileToVFS(FILE, await loadFont())
  pdf.addFont(FILE, FONT, 'normal', undefined, 'Identity-H')
}

/** Letters and signs that the font has, and that look the same whatever stands beside them. */
const PLAIN = /^[\s\u0020-\u017e\u2010-\u2026\u20ac\u2122\u2212\u09e6-\u09ef\u09f3]*$/

/**
 * The PDF library sets one letter after the other, but Bengali letters join, stack and change places; and a name may
 * hold signs that the font lacks. The browser can draw all of them.
 */
export const needsBrowser = (text: string) => !PLAIN.test(text)

/** Writes lines of text. What the browser draws also lies there invisibly, to be searched and copied. */
export function write(pdf: jsPDF, text: string | string[], lettering: Lettering) {
  const { x, y, size, colour, align } = lettering
  const lines = [text].flat()
  const isDrawn = lines.some(needsBrowser)
  pdf.setFont(FONT, 'normal')
  pdf.setFontSize(size)
  pdf.setTextColor(...colour)
  pdf.text(lines, x, y, { align, renderingMode: isDrawn ? 'invisible' : 'fill' })
  if (isDrawn) draw(pdf, lines, lettering)
}

/** Pixels per point: 288 to the inch, as printers like it. */
const SHARPNESS = 4
/** Room above the first baseline and below the last one, in letter sizes. */
const ABOVE = 1.1
const BELOW = 0.5

interface Picture {
  data: string
  /** Of the place that the lines are aligned to, in points. */
  start: number
  width: number
  height: number
  alias: string
}

/** The same names and places stand in thousands of rows, and are drawn once for a document. */
const drawn = new WeakMap<jsPDF, Map<string, Picture>>()

function draw(pdf: jsPDF, lines: string[], { x, y, size, colour, ground = WHITE, align = 'left' }: Lettering) {
  const pictures = drawn.get(pdf) ?? new Map<string, Picture>()
  drawn.set(pdf, pictures)
  const key = JSON.stringify([lines, size, colour, ground, align])
  const picture = pictures.get(key) ?? {
    ...paint(lines, { size, colour, ground, align }, pdf.getLineHeightFactor()),
    alias: `text ${pictures.size}`,
  }
  pictures.set(key, picture)
  const { data, start, width, height, alias } = picture
  pdf.addImage(data, 'JPEG', x - start, y - size * ABOVE, width, height, alias)
}

/** Puts all lines into one picture, so that none covers the signs that hang below another. */
function paint(
  lines: string[],
  { size, colour, ground, align }: Required<Omit<Lettering, 'x' | 'y'>>,
  lineHeight: number,
) {
  const canvas = document.createElement('canvas')
  const context = canvas.getContext('2d')
  if (!context) throw new Error('There is nothing to draw the text on')
  const letter = size * SHARPNESS
  const pitch = letter * lineHeight
  const style = `${letter}px ${FONT}, sans-serif`
  context.font = style
  canvas.width = Math.max(1, ...lines.map((line) => Math.ceil(context.measureText(line).width)))
  canvas.height = Math.ceil(letter * (ABOVE + BELOW) + pitch * (lines.length - 1))
  context.fillStyle = `rgb(${ground})`
  context.fillRect(0, 0, canvas.width, canvas.height)

  const start = { left: 0, center: canvas.width / 2, right: canvas.width }[align]
  // The new size has reset the canvas.
  context.font = style
  context.textAlign = align
  context.fillStyle = `rgb(${colour})`
  for (const [index, line] of lines.entries()) context.fillText(line, start, letter * ABOVE + pitch * index)

  return {
    // JPEG is what the library takes as it is; every other kind it would unpack and pack again.
    data: canvas.toDataURL('image/jpeg', 0.8),
    start: start / SHARPNESS,
    width: canvas.width / SHARPNESS,
    height: canvas.height / SHARPNESS,
  }
}
