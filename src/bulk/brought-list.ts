import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { plainFigure } from '@/lib/digits'
import { isFigure } from '@/ui/import/figures'
import { captionsAbove, columnFinder, type Find, findStart, hintedBy, isFull, isHead, knownBy, plain } from './captions'

/** Stands for a column of the grid where a list's column has no place in it. */
export const LEFT_OUT = '-'

export interface ListColumn {
  place: number
  /** "Price · Buy" where "Buy" stands below "Price". */
  caption: string
  /** What it may hold, by its caption. */
  mayBe: BulkColumn[]
  hasAmounts: boolean
  /** What it holds: the key of one of the grid's columns, or `LEFT_OUT`; empty until somebody has said it. */
  key: string
}

interface Table {
  lines: string[][]
  /** The lines below an empty one. */
  apart: Set<number>
  /** What else the file holds. */
  others?: string[]
}

/** A table that somebody has brought, with what its columns seem to hold. */
export interface BroughtList extends Table {
  /** The line of the first record. Above it stand captions and titles. */
  start: number
  /** The captions of another list below. */
  next?: number
  records: string[][]
  columns: ListColumn[]
  /** What somebody has said of the columns, by their place. */
  said: Record<number, string>
}

/** One figure, and neither a date nor a long code. */
const isAmount = (text: string) => isFigure(text) && /^\D*\d[\d.,]{0,11}\D*$/.test(plainFigure(text))

/** "14 jar": any word may be a unit, where most cells have one. "7 Up" among other drinks has none. */
const isCounted = (cells: string[]) =>
  cells.filter((cell) => /^[\d.,]+\s*[\p{L}\p{M}]+\.?$/u.test(plainFigure(cell))).length * 2 >
  cells.filter(Boolean).length

/** 1, 2, 3 beside the records. */
const isNumbering = (cells: string[]) =>
  cells.flatMap((cell) => Number.parseInt(plainFigure(cell), 10) || []).every((number, at) => number === at + 1)

/** How many different words stand there, other than "25 kg" and "INV-901". */
const countWords = (cells: string[]) =>
  new Set(cells.filter((cell) => /\p{L}/u.test(cell) && !isFigure(cell) && !/^\S*\p{N}\S*$/u.test(cell))).size

/** What captions and cells tell of each column below a line. */
function readColumns(lines: string[][], start: number, columns: BulkColumn[], find: Find) {
  const textsAbove = captionsAbove(lines, start)
  const below = lines.slice(start)
  return Array.from({ length: Math.max(0, ...below.map((line) => line.length)) }, (_, place) => {
    const cells = below.map((line) => line[place] ?? '')
    const texts = textsAbove(place)
    const hasAmounts = (cells.some(isAmount) || isCounted(cells)) && !(place === 0 && isNumbering(cells))
    const known = knownBy(texts, find, hasAmounts)
    const mayBe = known ? [known] : hasAmounts ? hintedBy(texts, columns) : []
    return { place, texts, known, hasAmounts, mayBe, words: known || hasAmounts ? 0 : countWords(cells) }
  })
}

type Found = ReturnType<typeof readColumns>

/**
 * The records, up to another list. Lists for paper repeat their captions on each page. Other captions begin another list,
 * whose columns nobody has said; so do words over figures, below an empty line or a title.
 */
function readRows({ lines, apart }: Table, start: number, found: Found, find: Find) {
  const isRepeated = (line: string[]) =>
    line.every((cell, place) => {
      const { texts, known } = found[place]
      return !cell || texts.some((text) => plain(text) === plain(cell)) || (known && known === find(cell))
    })
  const isOther = (line: string[], at: number) => {
    if (at <= start || !isHead(line) || isRepeated(line)) return false
    const isApart = apart.has(at) || !isFull(lines[at - 1])
    return line.filter(find).length > 1 || (isApart && found.some(({ place, hasAmounts }) => hasAmounts && line[place]))
  }
  const end = lines.findIndex(isOther)
  const next = end < 0 ? undefined : end
  return { next, records: lines.slice(start, next).filter((line) => !isRepeated(line)) }
}

/**
 * What a caption says of an amount counts only once all others are clear: "Paid" beside "Due", or "Opening" beside "Sell",
 * may change what that means. Where nothing is called a name, it is the column with the most different words.
 */
function propose(found: Found, columns: BulkColumn[], said: BroughtList['said']) {
  const isTaken = (column: BulkColumn, by: Found[number]) =>
    Object.values(said).includes(column.key) ||
    found.some((other) => other !== by && other.known === column && !(other.place in said))
  // What was left out may still be anything.
  const isClear = found.every((one) => {
    const { place, hasAmounts, known } = one
    return !hasAmounts || (said[place] ? said[place] !== LEFT_OUT : known && !isTaken(known, one))
  })
  const name = columns.find(({ required, type }) => required && !type)
  const [wordy] = found
    .filter(({ place, words }) => words > 0 && !(place in said))
    .sort((one, other) => other.words - one.words)
  return (one: Found[number]) => {
    const { known, hasAmounts } = one
    if (!known) return hasAmounts ? '' : one === wordy && name && !isTaken(name, one) ? name.key : LEFT_OUT
    if (known.internalOnly) return LEFT_OUT
    return isTaken(known, one) || (known.type === 'number' && !isClear) ? '' : known.key
  }
}

/** A table with what its columns seem to hold, beside what somebody has said. */
export function readList(
  table: Table,
  columns: BulkColumn[],
  said: BroughtList['said'] = {},
  start = findStart(table.lines, columnFinder(columns)),
): BroughtList {
  const find = columnFinder(columns)
  const all = readColumns(table.lines, start, columns, find)
  const { next, records } = readRows(table, start, all, find)
  const found = all.filter(({ place }) => records.some((line) => line[place]))
  const proposed = propose(found, columns, said)
  const named = found.map((one) => ({
    place: one.place,
    caption: one.texts.join(' · ') || `Column ${one.place + 1}`,
    mayBe: one.mayBe,
    hasAmounts: one.hasAmounts,
    key: said[one.place] ?? proposed(one),
  }))
  return { ...table, start, next, records, said, columns: named }
}

/** The list with some columns said. No two can hold the same: another that did waits for an answer again. */
export function sayColumns(list: BroughtList, columns: BulkColumn[], answers: BroughtList['said']) {
  const given = Object.values(answers).filter((key) => key !== LEFT_OUT)
  const kept = Object.entries(list.said).filter(([, key]) => !given.includes(key))
  return readList(list, columns, { ...Object.fromEntries(kept), ...answers }, list.start)
}

/** Whether each column bears the label of one of the grid's, and no two the same. */
export function isInOwnWords(list: BroughtList, columns: BulkColumn[]) {
  const labels = new Set(columns.map(({ label }) => plain(label)))
  return list.columns.every(({ caption, key }) => key && labels.has(plain(caption)))
}
