import { expect, test } from 'vitest'
import { Scanner } from './scanner'

interface Typing {
  keys: string[]
  /** Milliseconds between two keys. */
  pace?: number
  /** How many of the keys go into a field, before or after the page gets some. */
  fieldFirst?: number
  fieldLast?: number
  isAmount?: boolean
  isHeld?: boolean
  isSearch?: boolean
  /** The places of keys that come 70 ms later than the others. */
  late?: number[]
}

const keysOf = (code: string) => [...code, 'Enter']

function codesOf({
  keys,
  pace = 5,
  fieldFirst = 0,
  fieldLast = 0,
  isAmount = false,
  isHeld,
  isSearch,
  late = [],
}: Typing) {
  const scanner = new Scanner()
  return keys.flatMap((key, index) => {
    const isInField = index < fieldFirst || index >= keys.length - fieldLast
    const field = isInField ? { isAmount, isSearch } : undefined
    const at = index * pace + 70 * late.filter((place) => place <= index).length
    return scanner.take({ key, at, isHeld: isHeld && index > 0, field }).code ?? []
  })
}

const inText = { fieldFirst: 99 }
const inAmount = { fieldFirst: 99, isAmount: true }

test.each<Typing & { of: string; codes: string[] }>([
  { of: 'a barcode', keys: keysOf('8941100512046'), codes: ['8941100512046'] },
  { of: 'two codes in a row', keys: [...keysOf('MUG-CER'), ...keysOf('TOW-BTH')], codes: ['MUG-CER', 'TOW-BTH'] },
  { of: 'capitals, with the key that makes them', keys: ['Shift', 'M', 'Shift', 'U', 'G', 'Enter'], codes: ['MUG'] },
  { of: 'a slow scanner', keys: keysOf('MUG-CER'), pace: 120, codes: ['MUG-CER'] },
  { of: 'a person', keys: keysOf('MUG-CER'), pace: 240, codes: [] },
  { of: 'a key and Enter', keys: keysOf('a'), codes: [] },
  { of: 'a key that leaves the code', keys: ['M', 'U', 'G', 'Tab', 'Enter'], codes: [] },
  { of: 'a key held down', keys: keysOf('aaaaaaaa'), isHeld: true, codes: [] },
  { of: 'a code during which a question has opened', keys: keysOf('MUG-CER'), fieldFirst: 3, codes: ['MUG-CER'] },
  { of: 'a code during which the counter has opened', keys: keysOf('MUG-CER'), fieldLast: 7, codes: ['MUG-CER'] },
  { of: 'a code in a text', keys: keysOf('MUG-CER'), ...inText, codes: ['MUG-CER'] },
  { of: 'a sticker of the shop’s own in a text', keys: keysOf('101'), ...inText, codes: ['101'] },
  { of: 'figures that somebody quick types into a text', keys: keysOf('101'), pace: 60, ...inText, codes: [] },
  { of: 'a code by radio', keys: keysOf('8941100512046'), late: [1, 10], ...inText, codes: ['8941100512046'] },
  { of: 'one on a bad day', keys: keysOf('8941100512046'), late: [2, 6, 10], ...inText, codes: [] },
  {
    of: 'one that is searched for',
    keys: keysOf('8941100512046'),
    late: [2, 4, 6],
    isSearch: true,
    ...inText,
    codes: ['8941100512046'],
  },
  { of: 'a word that somebody quick types', keys: keysOf('Karim Uddin'), pace: 60, ...inText, codes: [] },
  { of: 'a few letters in a burst', keys: keysOf('Karim'), ...inText, codes: [] },
  { of: 'a short code in an amount', keys: keysOf('1001'), ...inAmount, codes: ['1001'] },
  { of: 'an amount that somebody quick types', keys: keysOf('1500'), pace: 60, ...inAmount, codes: [] },
  {
    of: 'a slow scanner’s barcode in an amount',
    keys: keysOf('89411005'),
    pace: 120,
    ...inAmount,
    codes: ['89411005'],
  },
  { of: 'its letters in an amount', keys: keysOf('TRO-CHI-32'), pace: 70, ...inAmount, codes: ['TRO-CHI-32'] },
  { of: 'an amount with its currency', keys: keysOf('Tk1500'), pace: 70, ...inAmount, codes: [] },
])('$of gives $codes', ({ codes, ...typing }) => {
  expect(codesOf(typing)).toEqual(codes)
})

test('a code is told from what was typed right before it', () => {
  const scanner = new Scanner()
  const type = (text: string, from: number, pace: number) =>
    [...text].map((key, index) => scanner.take({ key, at: from + index * pace, field: { isAmount: false } }))
  type('beside the mosque', 0, 90)
  type('8941100512046', 1600, 5)
  expect(scanner.take({ key: 'Enter', at: 1670, field: { isAmount: false } }).code).toBe('8941100512046')
})

test('neither a blank nor the Enter of a code presses anything', () => {
  const scanner = new Scanner()
  const taken = ['A', ' ', 'B', 'Enter'].map((key, at) => scanner.take({ key, at }).isScanned)
  expect(taken).toEqual([false, true, false, true])
  expect(scanner.take({ key: 'Enter', at: 900 }).isScanned).toBe(false)
})
