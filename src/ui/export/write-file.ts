import type { ExportPayload } from './payload'
import { exportCsv, exportJson, exportMarkdown } from './text-files'

/** In the order in which menus offer them. The two large writers arrive with their first export. */
const WRITERS = {
  excel: async (payload) => (await import('./excel')).exportExcel(payload),
  csv: exportCsv,
  pdf: async (payload) => (await import('./pdf')).exportPdf(payload),
  json: exportJson,
  markdown: exportMarkdown,
} satisfies Record<string, (payload: ExportPayload) => Promise<unknown>>

export type FileKind = keyof typeof WRITERS

export const FILE_KINDS = Object.keys(WRITERS) as FileKind[]

/** Hands a table to the user as a file. */
export const writeFile = (kind: FileKind, payload: ExportPayload) => WRITERS[kind](payload)
