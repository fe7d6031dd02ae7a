import type { BulkCells, BulkColumn } from '@/data/bulk/bulk-entry'
import { filledRows, readCells } from '@/ui/import/cells'
import { filedColumns } from './row-json'

/** A row by column key, with what it says if it says nothing else: it may be the title of those below it. */
export type ImportedRow = BulkCells & { mayBeTitle?: string }

export interface ImportedTable {
  rows: ImportedRow[]
  /** The captions of columns that the grid has no place for, and of a line with totals. */
  unread: string[]
}

/** Captions are typed by people: "First_name", "Phone No." */
const plain = (caption: string) => caption.toLowerCase().replace(/[^\p{L}\p{M}\p{N}]+/gu, '')

/** Finds the column of each caption. A shop's own word counts only where no caption has the column's name. */
function columnsOf(row: string[], columns: BulkColumn[]) {
  const byName = new Map(
    columns.flatMap(({ key, label, jsonKey = key }) => [jsonKey, key, label].map((name) => [plain(name), key])),
  )
  const keys = row.map((caption) => byName.get(plain(caption)))
  for (const [at, caption] of row.entries()) {
    const meant = columns.find(({ alsoCalled }) => alsoCalled?.some((name) => plain(name) === plain(caption)))
    if (!keys[at] && meant && !keys.includes(meant.key)) keys[at] = meant.key
  }
  return keys
}

const HEAD_WITHIN = 10

/**
 * Finds the captions: the first row, titles aside, that names two columns and knows half of its words. A single one
 * counts when nothing but single cells stands above it.
 */
function findHead(rows: string[][], columns: BulkColumn[]) {
  const counts = rows.slice(0, HEAD_WITHIN).map((row) => {
    const keys = columnsOf(row, columns)
    return { keys, known: keys.filter(Boolean).length, all: row.filter(Boolean).length }
  })
  const isHead = (row?: (typeof counts)[number]) => row !== undefined && row.known >= 2 && row.known * 2 >= row.all
  const first = counts.findIndex(isHead)
  if (first >= 0) {
    // Captions may take two lines, the upper one for groups of columns.
    const at = isHead(counts[first + 1]) ? first + 1 : first
    const above = counts[at - 1]?.all > 1 ? at - 1 : at
    const places = Array.from({ length: Math.max(rows[above].length, rows[at].length) }, (_, place) => place)
    return {
      at,
      keys: places.map((place) => counts[at].keys[place] ?? counts[above].keys[place]),
      captions: places.map((place) => rows[at][place] || rows[above][place] || ''),
    }
  }
  const single = counts.findIndex(({ known, all }) => known === 1 || all > 1)
  return counts[single]?.all === 1 ? { at: single, keys: counts[single].keys, captions: rows[single] } : undefined
}

/** A line below the records that adds them up: "Grand total: 12,500". */
const TOTAL = /^(((grand|sub)[ -]?)?total( (amount|customers|items|orders|products))?|(সর্ব)?মোট)[\s\d:=.,৳]*$/i
const isTotal = (row: string[]) => TOTAL.test(row.find(Boolean) ?? '')

/** What a row says in its only cell, unless that is a number. */
function loneText(row: string[]) {
  const filled = row.filter(Boolean)
  return filled.length === 1 && /\p{L}/u.test(filled[0]) ? filled[0] : undefined
}

/** Reads a table by its captions or, where it has none, by the order of the columns. */
export function parseRows(table: string[][], allColumns: BulkColumn[]): ImportedTable {
  const rows = filledRows(table)
  // Nobody's file holds the ids that the grid keeps for itself.
  const columns = filedColumns(allColumns)
  const head = findHead(rows, columns)
  const keys = head?.keys ?? columns.map(({ key }) => key)
  // Where two captions name one column, the first one counts: a second phone is often somebody else's.
  const isRead = (at: number) => keys[at] !== undefined && keys.indexOf(keys[at]) === at
  const read = keys.flatMap((key, at) => (key && isRead(at) ? [[key, at] as const] : []))
  const below = rows.slice(head ? head.at + 1 : 0)
  // Lists for paper add themselves up, and repeat their captions on each page, at times in other words or not all.
  const isCaption = (row: string[]) => {
    const named = columnsOf(row, columns)
    const says = (cell: string, at: number) =>
      named[at] ? named[at] === keys[at] : plain(cell) === plain(head?.captions[at] ?? '')
    return row.every((cell, at) => !cell || says(cell, at))
  }
  const isRecord = (row: string[]) => !head || !(isTotal(row) || isCaption(row))
  const total = below.find((row) => !isRecord(row) && isTotal(row))?.find(Boolean)
  const records = below.filter(isRecord)
  // "Dhaka" above the customers there looks like one of whom only the name is known. Where most have more, somebody has
  // to say which it is; beside the columns that are read it can be nothing but a title.
  const isDetailed = records.filter((row) => row.filter(Boolean).length > 1).length * 2 > records.length
  const titleOf = (row: string[]) => (isDetailed ? loneText(row) : undefined)
  const isBeside = (row: string[]) => titleOf(row) !== undefined && !read.some(([, at]) => row[at])
  return {
    rows: records
      .filter((row) => !isBeside(row))
      .map((row) => ({
        ...Object.fromEntries(read.map(([key, at]) => [key, row[at] ?? ''])),
        ...(titleOf(row) && { mayBeTitle: titleOf(row) }),
      })),
    unread: [
      ...(head?.captions.filter((caption, at) => caption !== '' && !isRead(at)) ?? []),
      ...records.filter(isBeside).flatMap((row) => titleOf(row) ?? []),
      ...(total ? [total] : []),
    ],
  }
}

export const parseDelimitedText = (text: string, columns: BulkColumn[]) => parseRows(readCells(text), columns)

/** "Not imported: SL, Note" */
export const unreadText = ({ unread }: Pick<ImportedTable, 'unread'>) =>
  unread.length > 0 ? `Not imported: ${unread.join(', ')}` : undefined
