import { now } from '@/lib/clock'
import { triggerDownload } from './download'
import { loadLogo } from './image-data'
import { type ExportPayload, toText } from './payload'
import { buildWorkbook, type CellStyle } from './workbook'

const ACCENT = 'FFDC2626'
const BODY = 'FF1F2937'
const NAME: CellStyle = { size: 16, bold: true, color: 'FF111827' }
const TITLE: CellStyle = { size: 12, bold: true, color: ACCENT }
const FACTS: CellStyle = { size: 10, color: 'FF6B7280' }
const HEAD: CellStyle = { bold: true, color: 'FFFFFFFF', fill: ACCENT, rule: 'FFEEF0F3' }
const STRIPE = 'FFF7F8FA'

/** The signs that a sheet's name can't hold become blanks. */
const sheetName = (title: string) =>
  title
    .replace(/[\\/?*[\]:\p{Cc}]/gu, ' ')
    .slice(0, 31)
    .replace(/^['\s]+|['\s]+$/g, '') || 'Export'

const columnWidth = (texts: string[]) => {
  const longest = texts.reduce((most, text) => Math.max(most, text.length), 0)
  return Math.min(48, Math.max(12, longest + 2))
}

const asNumber = (value: unknown) =>
  typeof value === 'string' && /^-?\d+(\.\d+)?$/.test(value) ? Number(value) : value

/** The table as a branded sheet, whose first five rows stay in view. */
export async function buildExcel({ title, columns, rows, branding, meta = [] }: ExportPayload): Promise<Blob> {
  const logo = await loadLogo(branding.logoUrl, 46)
  const facts = [`Generated ${now().toLocaleString()}`, ...meta.map(({ label, value }) => `${label}: ${value}`)]
  // Rows grow by themselves with the letters of their cells, but not of cells that reach across columns.
  const wide = (value: string, style: CellStyle, height: number) => ({
    isWide: true,
    height,
    cells: [{ value, style }],
  })
  return buildWorkbook({
    name: sheetName(title),
    creator: branding.name,
    frozen: 5,
    widths: columns.map(({ header, key }) => columnWidth([header, ...rows.map((row) => toText(row[key]))])),
    // In a table of one or two columns the logo would cover the name, so it stands beside them.
    picture: logo ? { ...logo, column: columns.length > 2 ? columns.length - 2 : columns.length } : undefined,
    rows: [
      wide(branding.name, NAME, 22),
      wide(title, TITLE, 17),
      wide(facts.join('    ·    '), FACTS, 15),
      { cells: [] },
      {
        height: 20,
        cells: columns.map(({ header, align = 'left' }) => ({ value: header, style: { ...HEAD, align } })),
      },
      ...rows.map((row, index) => ({
        cells: columns.map(({ key, align = 'left', isAmount }) => {
          const value = isAmount ? asNumber(row[key]) : row[key]
          const style = { color: BODY, align, fill: index % 2 ? STRIPE : undefined }
          return { value: typeof value === 'number' ? value : toText(value), style }
        }),
      })),
    ],
  })
}

export const exportExcel = async (payload: ExportPayload) =>
  triggerDownload(await buildExcel(payload), `${payload.filename}.xlsx`)
