import type { BulkCells, BulkColumn } from '@/data/bulk/bulk-entry'
import { filledRows } from '@/ui/import/cells'
import { isFigure, isUnit, wordsOf } from '@/ui/import/figures'
import { phoneProblem, storedPhone } from '@/ui/input/phone-number'
import { type BroughtList, LEFT_OUT, readList } from './brought-list'
import { isFull } from './captions'
import { filedColumns } from './row-json'

/** A row by column key, with what it says if it says nothing else: it may be the title of those below it. */
export type ImportedRow = BulkCells & { mayBeTitle?: string }

export interface ImportedTable {
  rows: ImportedRow[]
  /** What is missing unasked: titles and sums, another list below, more sheets, costs that not everybody may see. */
  unread: string[]
}

const isTotal = (word: string) => ['total', 'subtotal', 'mot', 'মোট', 'সর্বমোট', 'উপমোট'].includes(word)

/** What else stands in the text of a sum, beside units and the captions of the list. */
const SUM_WORDS = new Set(
  'grand sub net gross sum of in all the this page amount value balance due paid items products customers orders'.split(
    ' ',
  ),
)

/** All words that captions of these columns are made of. */
const captionWords = (columns: BulkColumn[]) =>
  columns.flatMap(({ label, alsoCalled = [] }) => [label, ...alsoCalled]).flatMap(wordsOf)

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

/** On paper a dash says that there is nothing. */
const withoutDash = (cell: string) => (/^\s*[-–—]+\s*$/.test(cell) ? '' : cell)

/** A table with what its columns seem to hold. */
export function readTable(table: string[][], columns: BulkColumn[], others?: string[]) {
  const lines: string[][] = []
  const apart = new Set<number>()
  for (const row of table) {
    const [line] = filledRows([row.map(withoutDash)])
    if (line) lines.push(line)
    else apart.add(lines.length)
  }
  return readList({ lines, apart, others }, columns)
}

/** Takes the records of a list, each column as it was said. */
export function readRecords({ records, ...list }: BroughtList, columns: BulkColumn[]): ImportedTable {
  const read = list.columns.filter(({ key }) => key && key !== LEFT_OUT)
  const places = new Set(read.map(({ place }) => place))

  // "Total Drinks" adds up what stands below "Drinks".
  const titles = records.map((row) => wordsOf(loneText(row) ?? '')).filter((words) => !words.some(isTotal))
  const heads = list.columns.flatMap(({ caption }) => wordsOf(caption))
  const words = new Set([...captionWords(columns), ...heads, ...titles.flat()])
  // "Dhaka" above the customers there looks like one of whom only the name is known. Where most have more, somebody has
  // to say which it is. What a merged cell repeats is no title.
  const isDetailed = records.filter(isFull).length > records.filter(loneText).length
  const titleOf = (row: string[], at: number) => {
    const text = isDetailed ? loneText(row) : undefined
    return sumText(row, words) ?? (text && records[at - 1]?.includes(text) ? undefined : text)
  }
  const rows = records.map((row, at) => {
    const said = row.filter((cell, place) => cell && places.has(place))
    const title = titleOf(row, at)
    // Beside the columns that are read it can be nothing else.
    return { row, title, isTitle: title !== undefined && !/\p{L}/u.test(said.join('')), isBare: said.length === 0 }
  })
  return {
    // A number on paper with nothing behind it is no record.
    rows: rows
      .filter(({ isTitle, isBare }) => !isTitle && !isBare)
      .map(({ row, title }) => ({
        ...Object.fromEntries(read.map(({ key, place }) => [key, row[place] ?? ''])),
        ...(title && { mayBeTitle: title }),
      })),
    unread: [
      ...list.columns.filter(({ mayBe: [column] }) => column?.internalOnly).map(({ caption }) => caption),
      ...new Set(rows.flatMap(({ title, isTitle }) => (title && isTitle ? title : []))),
      ...(list.next ? [`the list below “${list.lines[list.next].filter(Boolean).join(', ')}”`] : []),
      ...(list.others ?? []),
    ],
  }
}

/** Texts without captions go into the grid's columns in their order, unless they hold figures: those may be anything. */
export function inGridOrder(list: BroughtList, columns: BulkColumn[]): BroughtList | undefined {
  if (list.columns.some(({ mayBe }) => mayBe.length > 0) || list.lines.flat().some(isFigure)) return
  const inOrder = filedColumns(columns).map(({ key }, place) => ({
    place,
    caption: '',
    mayBe: [],
    hasAmounts: false,
    key,
  }))
  return { ...list, records: list.lines, columns: inOrder }
}

/** "Not imported: Total". It stays long enough to be compared with the list. */
export const unreadNote = ({ unread }: Pick<ImportedTable, 'unread'>) =>
  unread.length > 0 ? { description: `Not imported: ${unread.join(', ')}`, duration: 15_000 } : {}
