import type { ExportPayload, FileKind } from './payload'
import { exportCsv, exportJson, exportMarkdown } from './text-files'

/** The two large writers arrive with their first export. */
const WRITERS = {
  excel: async (payload) => (await import('./excel')).exportExcel(payload),
  csv: exportCsv,
  pdf: async (payload) => (await import('./pdf')).exportPdf(payload),
  json: exportJson,
  markdown: exportMarkdown,
} satisfies Record<FileKind, (payload: ExportPayload) => Promise<unknown>>

/** Hands a table to the user as a file. */
export const writeFile = (kind: FileKind, payload: ExportPayload) => WRITERS[kind](payload)
