import type { PlatformBranding } from '@/data/shell/branding'
import { now } from '@/lib/clock'
import { localText } from '@/ui/format'

export interface ExportColumn {
  header: string
  /** The field of each row that the column holds. */
  key: string
  align?: 'left' | 'center' | 'right'
  /** Spreadsheets take its decimal texts as numbers. */
  isAmount?: boolean
}

/** A table on its way into a file. Every writer takes this one record. */
export interface ExportPayload {
  title: string
  columns: ExportColumn[]
  rows: Record<string, unknown>[]
  branding: { name: string; logoUrl: string | null }
  /** Without the extension; normally from `timestamped`. */
  filename: string
  /** Facts written under the title. */
  meta?: { label: string; value: string }[]
  /** The records behind the rows; JSON files hold these instead. */
  raw?: unknown[]
}

/** Whose name and logo stand on top. Files don't wait for them. */
export const letterhead = (branding?: PlatformBranding): ExportPayload['branding'] => ({
  name: branding?.name ?? 'Marquelo',
  logoUrl: branding?.light_logo_url ?? null,
})

/** In the order in which menus offer them. */
export const FILE_KINDS = ['excel', 'csv', 'pdf', 'json', 'markdown'] as const
export type FileKind = (typeof FILE_KINDS)[number]

/** The text of a cell: text, a number, a flag, nothing, or a list of such values. Whole records have none. */
export function toText(value: unknown): string {
  if (Array.isArray(value)) return value.map(toText).filter(Boolean).join(', ')
  if (typeof value === 'boolean') return value ? 'Yes' : 'No'
  return value === undefined || typeof value === 'object' ? '' : String(value)
}

/** "orders" at 14:05:09 on 3 February 2026 gives "orders-20260203-140509". */
export function timestamped(name: string) {
  const [day, time] = localText(now()).replace(/[-:]/g, '').split('T')
  return `${name}-${day}-${time}`
}

/** "created_at" gives "Created At". */
export const titleCase = (text: string) =>
  text.replaceAll('_', ' ').replace(/(?<![\p{L}\p{M}\p{N}])[\p{L}\p{N}]/gu, (first) => first.toUpperCase())
