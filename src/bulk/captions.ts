import type { BulkColumn } from '@/data/bulk/bulk-entry'
import { isFigure, wordsOf } from '@/ui/import/figures'

/** Captions are typed by people: "First_name", "Phone No." Some Bengali letters can be written in two ways. */
const plain = (caption: string) =>
  caption
    .normalize()
    .toLowerCase()
    .replace(/[^\p{L}\p{M}\p{N}]+/gu, '')

/** What stands over a column, and what stands over that and others beside it: "Buy" below "Price". */
interface Caption {
  text: string
  group: string
}

interface Meaning {
  column: BulkColumn
  /** The lower, the surer: 0 for the column's own name, 1 for a word of shops, from 2 on for words that may mean another. */
  rank: number
  unless?: RegExp
}

const known = new WeakMap<BulkColumn[], Map<string, Meaning>>()

/** What each caption would mean. It is asked for every cell of a file. */
function meanings(columns: BulkColumn[]) {
  const before = known.get(columns)
  if (before) return before
  const all = columns.flatMap((column) => {
    if (column.onlyJson) return []
    const { key, label, jsonKey = key, alsoCalled = [], elseCalled = [] } = column
    const named = (words: string[], rank: number, unless?: RegExp) =>
      words.map((word) => [plain(word), { column, rank, unless }] as const)
    return [
      ...named([jsonKey, key, label], 0),
      ...named(alsoCalled, 1),
      ...elseCalled.flatMap(({ words, unless }, at) => named(words, at + 2, unless)),
    ]
  })
  const found = new Map<string, Meaning>(all.sort(([, one], [, other]) => other.rank - one.rank))
  known.set(columns, found)
  return found
}

/** A currency or a piece in brackets says nothing more. Anything else there does: "Price (Purchase)". */
const UNIT = /[([]\s*(?:(?:in|per)\s+)?(?:tk|taka|bdt|৳|pcs?|pieces?|টাকা|পিস)[.\s]*[)\]]/gi
const withoutUnit = (caption: string) => caption.replace(UNIT, ' ').trim()

/** What stands below these is a deal's, not the product's: its "Price" and "Qty" mean something only together with them. */
const DEAL =
  /^(buy|buying|purchases?|costs?|sell|selling|sales?|sold|retail|wholesale|dealer|supplier|returns?|ক্রয়|কেনা|বিক্রয়|বিক্রি|পাইকারি)$/i

/** "Buy" below "Price", "Price" below "Buy" and "Price (Buy)" are one thing. */
function phrasesOf({ text, group }: Caption) {
  const said = withoutUnit(text)
  const [, word, inner] = /^(.+?)\s*[([](.+)[)\]]$/.exec(said) ?? []
  const own = inner ? [said, `${inner} ${word}`] : [said]
  const above = withoutUnit(group)
  if (!above) return own
  const together = own.flatMap((one) => [`${one} ${above}`, `${above} ${one}`])
  return DEAL.test(above.normalize()) ? together : [...together, ...own]
}

const meaningOf = (caption: Caption, columns: BulkColumn[]) =>
  phrasesOf(caption)
    .map((phrase) => meanings(columns).get(plain(phrase)))
    .find(Boolean)

/** The column that a caption means by itself. */
const columnCalled = (text: string, columns: BulkColumn[]) => meaningOf({ text, group: '' }, columns)?.column.key

/** All words that captions of these columns are made of. */
export const captionWords = (columns: BulkColumn[]) =>
  columns
    .flatMap(({ label, alsoCalled = [], elseCalled = [] }) => [
      label,
      ...alsoCalled,
      ...elseCalled.flatMap(({ words }) => words),
    ])
    .flatMap(wordsOf)

export interface Head {
  /** The last row of the captions. */
  at: number
  captions: Caption[]
  /** The column that is meant, by place. */
  keys: (string | undefined)[]
  /** The place from which each column is read. */
  read: Map<string, number>
}

/**
 * Where several captions mean one column, the surest counts. Of equal ones it is the last that bears the column's own
 * name; but a second phone is often somebody else's.
 */
function choose(captions: Caption[], columns: BulkColumn[]): Omit<Head, 'at'> {
  const chosen = new Map<string, { rank: number; at: number }>()
  const found = captions.map((caption, at) => {
    const meaning = meaningOf(caption, columns)
    const isOther = ({ text, group }: Caption, place: number) =>
      place !== at && meaning?.unless?.test(`${text} ${group}`)
    return captions.some(isOther) ? undefined : meaning
  })
  for (const [at, meaning] of found.entries()) {
    if (!meaning) continue
    const { column, rank } = meaning
    const before = chosen.get(column.key)
    const isLater = before?.rank === rank && rank === 0 && column.type !== 'phone'
    if (!before || rank < before.rank || isLater) chosen.set(column.key, { rank, at })
  }
  const isFiled = (key: string) => columns.some((column) => column.key === key && !column.internalOnly)
  return {
    captions,
    keys: found.map((meaning) => meaning?.column.key),
    read: new Map([...chosen].filter(([key]) => isFiled(key)).map(([key, { at }]) => [key, at])),
  }
}

function standsOverFigures(place: number, below: string[][]) {
  const held = below.flatMap((row) => row[place] || [])
  return held.length > 0 && held.every(isFigure)
}

/**
 * Whether a row is the second line of captions: without figures, and with words only where the upper line has none, or
 * a caption for several columns, or one that goes on here: "Selling" above "Price", "Stock" above "(pcs)".
 */
function isSecondLine(upper: string[], lower: string[], below: string[][], columns: BulkColumn[]) {
  const places = [...lower.keys()].filter((at) => lower[at] && plain(lower[at]) !== plain(upper[at] ?? ''))
  const isBelowGroup = (at: number) => !upper[at] || (!upper[at + 1] && Boolean(lower[at + 1]))
  const goesOn = (at: number) => meanings(columns).has(plain(`${upper[at]} ${withoutUnit(lower[at])}`))
  return (
    upper.filter(Boolean).length > 1 &&
    places.some((at) => !upper[at] || goesOn(at)) &&
    places.every((at) => (isBelowGroup(at) || goesOn(at)) && !isFigure(lower[at])) &&
    // The first record may hold nothing but words, too.
    (places.some((at) => columnCalled(lower[at], columns)) || places.every((at) => standsOverFigures(at, below)))
  )
}

/** Each place with its caption, and the one above that, if there is any. */
function captionsOf(upper: string[], lower: string[]): Caption[] {
  let group = ''
  return Array.from({ length: Math.max(upper.length, lower.length) }, (_, at) => {
    group = upper[at] || group
    const isOwn = !lower[at] || lower[at] === upper[at]
    return isOwn ? { text: upper[at] ?? '', group: '' } : { text: lower[at], group }
  })
}

const HEAD_WITHIN = 10

/**
 * Finds the captions: the first row, titles aside, that names two columns and knows half of its words, or one of them
 * while the others stand over figures. A single one counts when nothing but single cells stands above it.
 */
export function findHead(rows: string[][], columns: BulkColumn[]): Head | undefined {
  const lines = rows.slice(0, HEAD_WITHIN).map((row, at) => {
    const alone = choose(captionsOf(row, []), columns)
    const count = alone.keys.filter(Boolean).length
    return { at, row, alone, count, all: row.filter(Boolean).length }
  })
  for (const { at, row, alone, count, all } of lines) {
    const below = rows.slice(at + 1)
    const isNamed = ({ keys, captions }: Omit<Head, 'at'>) => {
      const named = keys.filter(Boolean).length
      return named >= 2 && named * 2 >= captions.filter(({ text }) => text).length
    }
    const [next = []] = below
    if (isSecondLine(row, next, below.slice(1), columns)) {
      const both = choose(captionsOf(row, next), columns)
      if (isNamed(alone) || isNamed(both)) return { at: at + 1, ...both }
    }
    const isOverFigures =
      count > 0 &&
      all > 1 &&
      row.every((cell, place) => !cell || (!isFigure(cell) && (alone.keys[place] || standsOverFigures(place, below))))
    if (isNamed(alone) || isOverFigures) return { at, ...alone }
  }
  const single = lines.find(({ count, all }) => count === 1 || all > 1)
  return single?.all === 1 ? { at: single.at, ...single.alone } : undefined
}

/** Whether a row says nothing but its captions once more, at times in other words. */
export const isCaptionLine = (row: string[], { captions, keys }: Head, columns: BulkColumn[]) =>
  row.every((cell, at) => {
    if (!cell) return true
    const { text = '', group = '' } = captions[at] ?? {}
    if ([text, group].some((caption) => caption && plain(caption) === plain(cell))) return true
    const key = columnCalled(cell, columns)
    return key !== undefined && key === keys[at]
  })
