/*
 * Turns a table into an A4 document with a heading, a grid and a footer on each page. `buildPdf`
 * first gathers the libraries, logo and font, then writes the heading, measures the columns and
 * lets the table plugin lay out the pages, and at last goes back over them for the footers. Texts
 * that the font can't show properly are drawn by the browser: `write` sees to that in heading and
 * footers, and the hooks of `drawnCells` do so inside the table.
 */
import type { CellHookData } from 'jspdf-autotable'
import { now } from '@/lib/clock'
import { loadPdfTables, loadPdfWriter } from '@/ui/loaders'
import { triggerDownload } from './download'
import { loadLogo } from './image-data'
import { type ExportPayload, toText } from './payload'
import { columnWidths } from './pdf-columns'
import { type Align, type Colour, embedFont, FONT, needsBrowser, WHITE, write } from './pdf-letters'

/**
 * These are the spreadsheet's colours in another notation: 220, 38, 38 is DC2626 there. A change
 * here doesn't reach the other file.
 */
const ACCENT: Colour = [220, 38, 38]
const INK: Colour = [17, 24, 39]
const BODY: Colour = [31, 41, 55]
const MUTED: Colour = [107, 114, 128]
const STRIPE: Colour = [247, 248, 250]
const RULE: Colour = [238, 240, 243]

const MARGIN = 40
const TEXT_SIZE = 9
/** With more columns than this, letters and the space around them shrink. */
const MOST_COLUMNS = 10

/**
 * Pictures that stand in a record themselves are thousands of letters long, and nothing to read. At a tab the PDF library
 * would stop writing.
 */
const cellText = (value: unknown) =>
  toText([value].flat().filter((one) => typeof one !== 'string' || !/^data:/i.test(one))).replaceAll('\t', ' ')

/** The table as a branded A4 document. Lengths are points, and heights in the heading are baselines. */
export async function buildPdf({ title, columns, rows, branding, meta = [] }: ExportPayload): Promise<Blob> {
  // A logo that can't be had comes back as null and is left out, but a library that fails to load
  // ends the export.
  const [{ jsPDF }, { autoTable }, logo] = await Promise.all([
    loadPdfWriter(),
    loadPdfTables(),
    loadLogo(branding.logoUrl, 34),
  ])
  const pdf = new jsPDF({
    unit: 'pt',
    format: 'a4',
    orientation: columns.length > 6 ? 'landscape' : 'portrait',
    compress: true,
  })
  // Bengali needs the room: its signs reach above and below the letters.
  pdf.setLineHeightFactor(1.35)
  // Must come before any writing or measuring, since both select this font by its name.
  await embedFont(pdf)
  const right = pdf.internal.pageSize.getWidth() - MARGIN
  const bottom = pdf.internal.pageSize.getHeight() - 18

  // The logo reaches from 34 to 68. One that is 100 wide moves the name to 40 + 100 + 12 = 152.
  if (logo) pdf.addImage(logo.dataUrl, 'PNG', MARGIN, 34, logo.w, logo.h)
  write(pdf, branding.name, { x: MARGIN + (logo ? logo.w + 12 : 0), y: 52, size: 16, colour: INK })
  write(pdf, title, { x: right, y: 46, size: 13, colour: ACCENT, align: 'right' })
  const facts = [`Generated ${now().toLocaleString()}`, ...meta.map(({ label, value }) => `${label}: ${value}`)]
  // Baselines run 62, 78, 90 and so on, and the rule below moves down by 12 for each further fact.
  facts.forEach((fact, index) => {
    const y = index === 0 ? 62 : 66 + index * 12
    write(pdf, fact, { x: right, y, size: TEXT_SIZE, colour: MUTED, align: 'right' })
  })
  pdf.setDrawColor(...RULE)
  const rule = 74 + meta.length * 12
  pdf.line(MARGIN, rule, right, rule)

  const isDense = columns.length > MOST_COLUMNS
  const [fontSize, cellPadding] = isDense ? [7, 4] : [TEXT_SIZE, 6]
  const body = rows.map((row) => columns.map(({ key }) => cellText(row[key])))
  // `getTextWidth` measures with the current font and size, so the table's own must be set before
  // the columns are shared out.
  pdf.setFont(FONT, 'normal')
  pdf.setFontSize(fontSize)
  // The headers go in as the first row, so there are columns to measure even without records. A
  // text 30 wide with padding 6 asks for 30 + 12 + 1 = 43.
  const widths = columnWidths(
    [columns.map(({ header }) => header), ...body],
    right - MARGIN,
    (text) => pdf.getTextWidth(text) + 2 * cellPadding + 1,
  )
  // The plugin would set heads in bold, but just the normal style is embedded, hence `fontStyle`.
  // The bottom margin of 40 keeps rows clear of the footer, whose baseline is 18 above the edge.
  autoTable(pdf, {
    startY: rule + 14,
    rowPageBreak: 'avoid',
    head: [columns.map(({ header, align = 'left' }) => ({ content: header, styles: { halign: align } }))],
    body,
    theme: 'grid',
    margin: { left: MARGIN, right: MARGIN, bottom: MARGIN },
    styles: { font: FONT, fontStyle: 'normal', fontSize, cellPadding, lineColor: RULE, lineWidth: 0.5 },
    headStyles: { fontStyle: 'normal', textColor: WHITE, fillColor: ACCENT },
    bodyStyles: { textColor: BODY },
    alternateRowStyles: { fillColor: STRIPE },
    columnStyles: Object.fromEntries(
      columns.map(({ align = 'left' }, index) => [index, { halign: align, cellWidth: widths[index] }]),
    ),
    ...drawnCells(),
  })

  // The number of pages is known only once the table stands, so the footers come last.
  const pages = pdf.getNumberOfPages()
  for (let page = 1; page <= pages; page++) {
    pdf.setPage(page)
    write(pdf, branding.name, { x: MARGIN, y: bottom, size: 8, colour: MUTED })
    write(pdf, `Page ${page} of ${pages}`, { x: right, y: bottom, size: 8, colour: MUTED, align: 'right' })
  }
  return pdf.output('blob')
}

/** Takes the texts that the browser must draw out of the table's hands, and writes them where they belong. */
function drawnCells() {
  // Carries the lines from the first hook to the second, by the cell they belong to.
  const drawn = new Map<unknown, string[]>()
  return {
    // By now the row heights are settled, so emptying the cell keeps its size: the plugin still
    // paints ground and lines, but no text.
    willDrawCell({ cell }: CellHookData) {
      if (!cell.text.some(needsBrowser)) return
      drawn.set(cell, cell.text)
      cell.text = []
    },
    didDrawCell({ cell, doc, section }: CellHookData) {
      const { x, y } = cell.getTextPos()
      const { fillColor, halign, fontSize: size } = cell.styles
      const lines = drawn.get(cell)
      if (!lines) return
      // The plugin gives the top of the text and `write` wants the baseline, which at size 9 lies
      // 7.65 lower. The picture is a JPEG without transparency, so it needs the cell's own ground
      // or it would show as a box on striped rows.
      write(doc, lines, {
        x,
        y: y + size * 0.85,
        size,
        colour: section === 'head' ? WHITE : BODY,
        ground: Array.isArray(fillColor) ? (fillColor as Colour) : WHITE,
        align: halign as Align,
      })
    },
  }
}

export const exportPdf = async (payload: ExportPayload) =>
  triggerDownload(await buildPdf(payload), `${payload.filename}.pdf`)
