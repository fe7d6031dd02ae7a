import type { BulkCells, BulkColumn } from '@/data/bulk/bulk-entry'
import { filledRows, readCells } from '@/ui/import/cells'
import { isFigure, isUnit, wordsOf } from '@/ui/import/figures'
import { phoneProblem, storedPhone } from '@/ui/input/phone-number'
import { captionWords, findHead, type Head, isCaptionLine } from './captions'
import { filedColumns } from './row-json'

/** A row by column key, with what it says if it says nothing else: it may be the title of those below it. */
export type ImportedRow = BulkCells & { mayBeTitle?: string }

export interface ImportedTable {
  rows: ImportedRow[]
  /** What was left out: columns that the grid has no place for, titles and sums beside the others, more sheets. */
  unread: string[]
  /** Whether it says what its columns are. */
  hasCaptions: boolean
}

const isTotal = (word: string) => ['total', 'subtotal', 'মোট', 'সর্বমোট', 'উপমোট'].includes(word)

/** What else stands in the text of a sum, beside units and the captions of the list. */
const SUM_WORDS = new Set(
  'grand sub net gross sum of in all the this page amount value balance due paid items products customers orders'.split(
    ' ',
  ),
)

const isPhone = (text: string) => !phoneProblem(storedPhone(text))

/**
 * What stands before the figures of a line that may add up the others: "Grand total", "Total Qty", "মোট". A shop may
 * have goods of that name all the same, but hardly "Total Care".
 */
function sumText(row: string[], captions: Set<string>) {
  const text = row.find((cell) => /\p{L}/u.test(cell)) ?? ''
  const words = wordsOf(text)
  const isOfSum = (word: string) => isTotal(word) || SUM_WORDS.has(word) || isUnit(word) || captions.has(word)
  if (!words.some(isTotal) || !words.every(isOfSum)) return
  const others = row.filter((cell) => cell !== text && /[\p{L}\p{N}]/u.test(cell))
  return others.every((cell) => isFigure(cell) && !isPhone(cell)) ? text : undefined
}

/** What a row says in its only cell, unless that is a number. */
function loneText(row: string[]) {
  const filled = row.filter(Boolean)
  return filled.length === 1 && /\p{L}/u.test(filled[0]) ? filled[0] : undefined
}

/** "A" for the first column, "AA" for the 27th. */
const letterOf = (at: number): string =>
  (at < 26 ? '' : letterOf(Math.floor(at / 26) - 1)) + String.fromCharCode(65 + (at % 26))

/** What the columns that aren't read are called. Under several groups the same words need that of the group. */
function unreadColumns(captions: Head['captions'], places: Set<number>, rows: string[][]) {
  const width = Math.max(captions.length, ...rows.map((row) => row.length))
  return Array.from({ length: width }, (_, at) => {
    if (places.has(at)) return ''
    const { text = '', group = '' } = captions[at] ?? {}
    const isOnly = !group || captions.filter((caption) => caption.text === text).length === 1
    if (text) return isOnly ? text : `${group} ${text}`
    return rows.some((row) => row[at]) ? `Column ${letterOf(at)}` : ''
  }).filter(Boolean)
}

/** On paper a dash says that there is nothing. */
const withoutDash = (cell: string) => (/^\s*[-–—]+\s*$/.test(cell) ? '' : cell)

/** Reads a table by its captions or, where it has none, by the order of the columns. */
export function parseRows(table: string[][], columns: BulkColumn[]): ImportedTable {
  const rows = filledRows(table.map((row) => row.map(withoutDash)))
  const head = findHead(rows, columns)
  const captions = head?.captions ?? []
  // Nobody's file holds the ids that the grid keeps for itself.
  const read = head?.read ?? new Map(filedColumns(columns).map(({ key }, at) => [key, at]))
  const places = new Set(read.values())
  // Lists for paper repeat their captions on each page, at times in other words or not all.
  const records = head ? rows.slice(head.at + 1).filter((row) => !isCaptionLine(row, head, columns)) : rows

  // "Total Drinks" adds up what stands below "Drinks".
  const titles = records.map((row) => wordsOf(loneText(row) ?? '')).filter((words) => !words.some(isTotal))
  const heads = captions.flatMap(({ text, group }) => wordsOf(`${text} ${group}`))
  const words = new Set([...captionWords(columns), ...heads, ...titles.flat()])
  // "Dhaka" above the customers there looks like one of whom only the name is known. Where most have more, somebody has
  // to say which it is. What a merged cell repeats is no title.
  const isDetailed = records.filter((row) => row.filter(Boolean).length > 1).length * 2 > records.length
  const titleOf = (row: string[], at: number) => {
    const text = isDetailed ? loneText(row) : undefined
    return sumText(row, words) ?? (text && records[at - 1]?.includes(text) ? undefined : text)
  }
  const lines = records.map((row, at) => {
    const said = row.filter((cell, place) => cell && places.has(place))
    const title = titleOf(row, at)
    // Beside the columns that are read it can be nothing else.
    return { row, title, isTitle: title !== undefined && !/\p{L}/u.test(said.join('')), isBare: said.length === 0 }
  })
  const others = lines.filter(({ isTitle }) => !isTitle)
  return {
    hasCaptions: head !== undefined,
    // A number on paper with nothing behind it is no record.
    rows: others
      .filter(({ isBare }) => !isBare)
      .map(({ row, title }) => ({
        ...Object.fromEntries([...read].map(([key, at]) => [key, row[at] ?? ''])),
        ...(title && { mayBeTitle: title }),
      })),
    unread: [
      ...unreadColumns(
        captions,
        places,
        others.map(({ row }) => row),
      ),
      ...new Set(lines.flatMap(({ title, isTitle }) => (title && isTitle ? title : []))),
    ],
  }
}

export const parseDelimitedText = (text: string, columns: BulkColumn[]) => parseRows(readCells(text), columns)

/** "Not imported: SL, Note". It stays long enough to be compared with the list. */
export const unreadNote = ({ unread }: Pick<ImportedTable, 'unread'>) =>
  unread.length > 0 ? { description: `Not imported: ${unread.join(', ')}`, duration: 15_000 } : {}
