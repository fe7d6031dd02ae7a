import { fold } from './fold'

/** Numbers are written with signs between their digits, "01711-204050" and "77,550", and typed with or without. */
const joinDigits = (text: string) => text.replace(/(\d)[ ,-](?=\d)/g, '$1')

/** A typed number as any form of it holds it: without "+" or "৳", the zeros behind its point and what only a phone dials. */
const plainNumber = (text: string) =>
  /^[+\p{Sc}]*\d[\d.]*$/u.test(text)
    ? text
        .replace(/^\D+/, '')
        .replace(/\.(\d*[1-9])?0*$/, (_, decimals) => (decimals ? `.${decimals}` : ''))
        .replace(/^(?:880|0)(?=1\d{9}$)/, '')
    : text

/** A text as searches read it, to be kept where many go through it. Texts joined by line breaks are searched apart. */
export function searchable(text: string) {
  const folded = fold(text).replace(/\s+/g, ' ')
  const joined = joinDigits(folded)
  return joined === folded ? folded : `${folded}\t${joined}`
}

/** Finds a number of one or two digits only where a number begins: "size 4" isn't "size 14". */
const beginning = (number: string) => new RegExp(`(?:^|\\D)${number}`)

const formsOf = (text: string) => [text, plainNumber(joinDigits(text))]

/**
 * The one match of every search: whether what was typed stands in a `searchable` text, as a whole or as words in any
 * order.
 */
export function searchFor(typed: string) {
  const wanted = fold(typed)
  const whole = formsOf(wanted)
  const words = wanted.split(/\s+/).map((word) => (/^\d\d?$/.test(word) ? beginning(word) : formsOf(word)))
  const holdsWord = (text: string) => (word: RegExp | string[]) =>
    word instanceof RegExp ? word.test(text) : word.some((form) => text.includes(form))
  return (text: string) =>
    whole.some((form) => text.includes(form)) ||
    (words.length > 1 && words.every(holdsWord(text)) && text.split('\n').some((line) => words.every(holdsWord(line))))
}

/** The same for a single text. */
export const holds = (text: string, typed: string) => searchFor(typed)(searchable(text))

const plain = (text: string) => plainNumber(joinDigits(fold(text)))

/** Whether two texts are the same to who types them: "LUN-CHK" and "lun-chk", "01711-204050" and "8801711204050". */
export const isSameText = (one: string, other: string) => plain(one) === plain(other)
