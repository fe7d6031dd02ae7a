import { now } from '@/lib/clock'
import { countOf } from '@/lib/count-of'
import { triggerDownload } from './download'
import { type ExportPayload, toText } from './payload'

const textFile = (text: string, type: string) => new Blob([text], { type: `${type};charset=utf-8` })

// CSV

/** A spreadsheet would run such a text as a formula. Numbers and phone numbers begin the same way and are none. */
const isFormula = (text: string) =>
  /^[=+\-@\t\r]/.test(text) && Number.isNaN(Number(text)) && !/^\+[\d\s()-]+$/.test(text)

const csvField = (text: string) => (/[",\r\n]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text)

function csvCell(value: unknown) {
  const text = toText(value)
  return csvField(isFormula(text) ? `'${text}` : text)
}

export function buildCsv({ columns, rows }: Pick<ExportPayload, 'columns' | 'rows'>) {
  const lines = [
    columns.map(({ header }) => csvCell(header)),
    ...rows.map((row) => columns.map(({ key }) => csvCell(row[key]))),
  ]
  // Spreadsheet programs read Bengali only behind a byte-order mark.
  return `\uFEFF${lines.map((fields) => fields.join(',')).join('\r\n')}`
}

export const exportCsv = (payload: ExportPayload) =>
  triggerDownload(textFile(buildCsv(payload), 'text/csv'), `${payload.filename}.csv`)

// JSON

export const exportJson = ({ raw, rows, filename }: ExportPayload) =>
  triggerDownload(textFile(JSON.stringify(raw ?? rows, null, 2), 'application/json'), `${filename}.json`)

// Markdown

const PICTURE = /\.(png|jpe?g|gif|webp|avif|svg)(?=[?#]|$)/i

/** Whoever shows Markdown takes "<b>" and "&lt;" for HTML, though a customer may be called so. */
const withoutHtml = (text: string) => text.replace(/<|&(?=#?\w+;)/g, '\\$&')

function markdownEntry(text: string) {
  if (!/^https?:\/\/\S+$/.test(text)) return withoutHtml(text.replaceAll('|', '\\|').replace(/\s*[\r\n]+\s*/g, ' '))
  const address = text.replaceAll('|', '%7C')
  return PICTURE.test(address) ? `![](${address})` : `[${address}](${address})`
}

/** What is called "<b>" stays that. */
export const markdownCell = (value: unknown) => [value].flat().map(toText).filter(Boolean).map(markdownEntry).join(' ')

export const markdownLine = (cells: string[]) => `| ${cells.join(' | ')} |`

export function buildMarkdown({ title, columns, rows, branding, meta = [] }: ExportPayload) {
  const facts = [
    `${branding.name} · generated ${now().toLocaleString()}`,
    ...meta.map(({ label, value }) => `${label}: ${value}`),
    countOf(rows.length, 'row'),
  ]
  return [
    `# ${withoutHtml(title)}`,
    '',
    `_${withoutHtml(facts.join(' · '))}_`,
    '',
    markdownLine(columns.map(({ header }) => markdownCell(header))),
    markdownLine(columns.map(({ align }) => (align === 'right' ? '---:' : '---'))),
    ...rows.map((row) => markdownLine(columns.map(({ key }) => markdownCell(row[key])))),
    '',
  ].join('\n')
}

export const exportMarkdown = (payload: ExportPayload) =>
  triggerDownload(textFile(buildMarkdown(payload), 'text/markdown'), `${payload.filename}.md`)
