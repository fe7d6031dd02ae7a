import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { fold } from '@/lib/fold'
import { isFigure } from '@/ui/import/figures'

/** These change nothing: "Price (Tk)", "Stock (pcs)", "Phone no." All else does: "Price (dozen)", "Price (12 pcs)". */
const IDLE = new Set(
  'tk taka bdt pc pcs piece pieces no number টাকা পিস নং নম্বর নাম্বার'.split(' ').map((word) => word.normalize()),
)

const tellingWords = (text: string) =>
  fold(text)
    .split(/[^\p{L}\p{M}\p{N}]+/u)
    .filter((word) => word && !IDLE.has(word))

/** "Buy" below "Price", "Buy price" and "Price (Buy)" are one thing. */
export const plain = (caption: string) => tellingWords(caption).sort().join(' ')

const namesOf = ({ label, alsoCalled = [], onlyJson }: BulkColumn) => (onlyJson ? [] : [label, ...alsoCalled])

/** Tells which column has this name. */
export function columnFinder(columns: BulkColumn[]) {
  const found = new Map(columns.flatMap((column) => namesOf(column).map((name) => [plain(name), column])))
  return (caption: string) => found.get(plain(caption))
}

export type Find = ReturnType<typeof columnFinder>

/** What a column is by the texts above it. Letterheads stand there, too: what holds no amounts is known by the lowest. */
export function knownBy(texts: string[], find: Find, hasAmounts: boolean) {
  const lowest = find(texts.at(-1) ?? '')
  return find(texts.join(' ')) ?? (!hasAmounts || lowest?.type === 'phone' ? lowest : undefined)
}

/** What a column of figures may be beyond that: "Old price" is the price, or it isn't. */
export function hintedBy(texts: string[], columns: BulkColumn[]) {
  const words = tellingWords(texts.join(' '))
  const isWithin = (name: string) => tellingWords(name).every((word) => words.includes(word))
  return columns.filter((column) => column.type === 'number' && namesOf(column).some(isWithin))
}

// Where they stand

export const HEAD_WITHIN = 10

export const isFull = (line: string[]) => line.filter(Boolean).length > 1
const isWords = (line: string[]) => !line.some(isFigure)

/** Words over several columns. Any text alone is a title. */
export const isHead = (line: string[]) => isFull(line) && isWords(line)
const isRecord = (line: string[]) => isFull(line) && !isWords(line)

/**
 * The records seem to begin below the first captions that are known, else with the first figures. Below two records in a
 * row there may be captions of another list.
 */
export function findStart(lines: string[][], find: Find) {
  const records = lines.findIndex((line, at) => isRecord(line) && isRecord(lines[at + 1] ?? line))
  const top = lines.slice(0, records < 0 ? HEAD_WITHIN : records)
  const known = top.map((line) => (isWords(line) ? line.filter(find).length : 0))
  const several = known.findIndex((count) => count > 1)
  const head = several < 0 ? known.lastIndexOf(1) : several
  if (head < 0) return Math.max(0, lines.findIndex(isRecord))
  let start = head + 1
  // Captions go on over figures: "Buy", "Sell" or "(pcs)". What was merged over two lines stands in both.
  const goesOn = (cell: string, place: number) =>
    !cell || cell === lines[head][place] || lines.slice(start + 1).some((line) => isFigure(line[place] ?? ''))
  while (start < lines.length && isHead(lines[start]) && lines[start].every(goesOn)) start += 1
  return start
}

/**
 * Tells the texts above each column: of the nearest captions, and of up to two lines above these. Any may change what the
 * one below it means, as "Sold" does over "Qty".
 */
export function captionsAbove(lines: string[][], start: number) {
  let end = start
  while (end > 0 && !isHead(lines[end - 1])) end -= 1
  end ||= start
  let top = Math.max(0, end - 1)
  while (top > 0 && end - top < 3 && isHead(lines[top - 1])) top -= 1
  const head = lines.slice(top, end)
  return (place: number) => {
    const texts = head.map((line, level) => {
      // One that stands over several columns counts for each of them.
      const isAbove = head.slice(level + 1).some((lower) => lower[place])
      return line[place] || (isAbove && line.slice(0, place).filter(Boolean).at(-1)) || ''
    })
    return [...new Set(texts.filter(Boolean))]
  }
}
