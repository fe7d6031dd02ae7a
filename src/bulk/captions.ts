import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { plainDigits } from '@/lib/digits'
import { isFigure, wordsOf } from '@/ui/import/figures'

/** These change nothing: "Price (Tk)", "Stock (pcs)", "Phone no." Any other word does: "Price (dozen)". */
const IDLE = new Set(
  'tk taka bdt pc pcs piece pieces no number টাকা পিস নং নম্বর নাম্বার'.split(' ').map((word) => word.normalize()),
)

/** "Buy" below "Price", "Buy price" and "Price (Buy)" are one thing. */
const plain = (caption: string) =>
  wordsOf(caption)
    .filter((word) => !IDLE.has(word))
    .sort()
    .join(' ')

type Find = (caption: string) => BulkColumn | undefined

/** Tells which column a caption may mean. */
export function columnFinder(columns: BulkColumn[]): Find {
  const found = new Map<string, BulkColumn>()
  for (const column of columns) {
    const { key, label, jsonKey = key, alsoCalled = [], onlyJson } = column
    if (!onlyJson) for (const name of [key, label, jsonKey, ...alsoCalled]) found.set(plain(name), column)
  }
  return (caption) => found.get(plain(caption))
}

/** Stands for a column of the grid where a list's column has no place in it. */
export const LEFT_OUT = '-'

export interface ListColumn {
  place: number
  /** "Price · Buy" where "Buy" stands below "Price". */
  caption: string
  /** What the caption may mean. */
  meant?: BulkColumn
  /** What the column holds: the key of one of the grid's, or `LEFT_OUT`; empty until somebody has said it. */
  key: string
}

/** A table that somebody has brought. */
export interface BroughtList {
  lines: string[][]
  /** The line of the first record. Above it stand captions and titles. */
  start: number
  columns: ListColumn[]
  /** What else the file holds. */
  others?: string[]
}

// Captions

const JOINT = ' · '

/** The captions that some lines make together. One that stands over several columns counts for each of them. */
function joinLines(lines: string[][]) {
  const width = Math.max(0, ...lines.map((line) => line.length))
  return Array.from({ length: width }, (_, at) => {
    const texts = lines.map((line, level) => {
      const isAbove = lines.slice(level + 1).some((lower) => lower[at])
      return line[at] || (isAbove && line.slice(0, at).filter(Boolean).at(-1)) || ''
    })
    return [...new Set(texts.filter(Boolean))].join(JOINT)
  })
}

/** Those above a line: of one line, or of up to three where together they say more. */
function captionsAbove(lines: string[][], start: number, find: Find) {
  const known = (captions: string[]) => new Set(captions.flatMap((caption) => find(caption) ?? [])).size
  return [1, 2, 3]
    .map((count) => joinLines(lines.slice(Math.max(0, start - count), start)))
    .reduce((best, more) => (known(more) > known(best) ? more : best))
}

/** "A" for the first column, "AA" for the 27th. */
const letterOf = (at: number): string =>
  (at < 26 ? '' : letterOf(Math.floor(at / 26) - 1)) + String.fromCharCode(65 + (at % 26))

// What the cells tell

/** One figure, and neither a date nor a long code. */
const isAmount = (text: string) => isFigure(text) && /^\D*\d[\d.,]{0,11}\D*$/.test(plainDigits(text))

/** Whether at least half of a column is of a kind. */
function holds(isOfKind: (text: string) => boolean, rows: string[][], place: number) {
  const filled = rows.flatMap((row) => row[place] || [])
  return filled.length > 0 && filled.filter(isOfKind).length * 2 >= filled.length
}

/** 1, 2, 3 beside the records. */
const isNumbering = (rows: string[][], place: number) =>
  rows.flatMap((row) => Number(plainDigits(row[place] ?? '')) || []).every((number, at) => number === at + 1)

const HEAD_WITHIN = 10

/** The records seem to begin below the line with the most known captions, and below what goes on there over figures. */
function findStart(lines: string[][], find: Find) {
  const isFull = (line: string[]) => line.filter(Boolean).length > 1
  const known = lines.slice(0, HEAD_WITHIN).map((line) => line.filter(find).length)
  const most = Math.max(0, ...known)
  let start = most ? known.indexOf(most) + 1 : lines.findIndex((line) => isFull(line) && line.some(isFigure))
  const goesOn = (cell: string, place: number) =>
    !cell || cell === lines[start - 1][place] || (!isFigure(cell) && holds(isFigure, lines.slice(start + 1), place))
  while (start > 0 && start < lines.length && isFull(lines[start]) && lines[start].every(goesOn)) start += 1
  return Math.max(0, start)
}

// Lists

/**
 * Proposes what the columns of a list hold. Captions that may mean the same decide nothing, and amounts without a known
 * caption may be anything: these wait for an answer.
 */
export function readList(lines: string[][], columns: BulkColumn[], said?: number): BroughtList {
  const find = columnFinder(columns)
  const start = said ?? findStart(lines, find)
  const records = lines.slice(start)
  const captions = captionsAbove(lines, start, find)
  const width = Math.max(0, ...records.map((row) => row.length))
  const places = Array.from({ length: width }, (_, place) => place).filter((place) => records.some((row) => row[place]))
  const meant = places.map((place) => find(captions[place] ?? ''))
  const keyOf = (place: number, column?: BulkColumn) => {
    if (column?.internalOnly) return LEFT_OUT
    if (column) return meant.filter((other) => other === column).length > 1 ? '' : column.key
    const isNumber = place === places[0] && isNumbering(records, place)
    return holds(isAmount, records, place) && !isNumber ? '' : LEFT_OUT
  }
  return {
    lines,
    start,
    columns: places.map((place, at) => ({
      place,
      caption: captions[place] || `Column ${letterOf(place)}`,
      meant: meant[at],
      key: keyOf(place, meant[at]),
    })),
  }
}

/** The list where each column bears one of the grid's own names, and no two the same. */
export function inOwnNames(list: BroughtList, columns: BulkColumn[]): BroughtList | undefined {
  const named = readList(
    list.lines,
    columns.map((column) => ({ ...column, alsoCalled: [] })),
  )
  return named.columns.every(({ meant, key }) => meant && key) ? { ...list, ...named } : undefined
}

/** The list with one column said. No two can hold the same: another that did waits for an answer again. */
export const sayColumn = (list: BroughtList, place: number, key: string): BroughtList => ({
  ...list,
  columns: list.columns.map((column) => {
    if (column.place === place) return { ...column, key }
    return column.key === key && key !== LEFT_OUT ? { ...column, key: '' } : column
  }),
})

/** Whether a line stands over another list. */
export const isHead = (line: string[], find: Find) => !line.some(isFigure) && line.filter(find).length > 1

/** Where the records may begin: near the top, or below the captions of another list. */
export function possibleStarts(lines: string[][], columns: BulkColumn[]) {
  const find = columnFinder(columns)
  return [...lines.keys()].filter((at) => at <= HEAD_WITHIN || isHead(lines[at - 1], find))
}

/** Whether a row says nothing but its captions once more, at times in other words. */
export const repeatsCaptions = (row: string[], { columns }: BroughtList, find: Find) =>
  row.every((cell, at) => {
    if (!cell) return true
    const { caption = '', key } = columns.find(({ place }) => place === at) ?? {}
    const isSame = caption.split(JOINT).some((text) => plain(text) === plain(cell))
    return !isFigure(cell) && (isSame || find(cell)?.key === key)
  })
