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
  /** The places of keys that come 70 ms later than the others. */
  late?: number[]
}

const keysOf = (code: string) => [...code, 'Enter']

function codesOf({ keys, pace = 5, fieldFirst = 0, fieldLast = 0, isAmount = false, isHeld, late = [] }: Typing) {
  const scanner = new Scanner()
  return keys.flatMap((key, index) => {
    const isInField = index < fieldFirst || index >= keys.length - fieldLast
    const field = isInField ? { isAmount } : undefined
    const at = index * pace + 70 * late.filter((place) => place <= index).length
    const { isScanned, code = [] } = scanner.take({ key, at, isHeld: isHeld && index > 0, field })
    return isScanned ? code : []
  })
}

const inText = { fieldFirst: 99 }
const inAmount = { fieldFirst: 99, isAmount: true }

test.each<Typing & { of: string; codes: string[] }>([
  { of: 'a barcode', keys: keysOf('8941100512043'), codes: ['8941100512043'] },
  { of: 'two codes in a row', keys: [...keysOf('MUG-CER'), ...keysOf('TOW-BTH')], codes: ['MUG-CER', 'TOW-BTH'] },
  { of: 'capitals, with the key that makes them', keys: ['Shift', 'M', 'Shift', 'U', 'G', 'Enter'], codes: ['MUG'] },
  { of: 'a slow scanner', keys: keysOf('MUG-CER'), pace: 120, codes: ['MUG-CER'] },
  { of: 'a person', keys: keysOf('MUG-CER'), pace: 240, codes: [] },
  { of: 'a key and Enter', keys: keysOf('a'), codes: [] },
  { of: 'a scanner that ends with Tab', keys: ['M', 'U', 'G', 'Tab'], codes: ['MUG'] },
  { of: 'a key that leaves the code', keys: ['M', 'U', 'G', 'Escape', 'Enter'], codes: [] },
  { of: 'a key held down', keys: keysOf('aaaaaaaa'), isHeld: true, codes: [] },
  { of: 'a code during which a question has opened', keys: keysOf('MUG-CER'), fieldFirst: 3, codes: ['MUG-CER'] },
  { of: 'a code during which the counter has opened', keys: keysOf('MUG-CER'), fieldLast: 7, codes: ['MUG-CER'] },
  { of: 'a code in a text', keys: keysOf('MUG-CER'), ...inText, codes: ['MUG-CER'] },
  { of: 'a sticker of the shop’s own in a text', keys: keysOf('101'), ...inText, codes: ['101'] },
  { of: 'figures that somebody quick types into a text', keys: keysOf('101'), pace: 60, ...inText, codes: [] },
  { of: 'a code by radio', keys: keysOf('8941100512043'), late: [1, 10], ...inText, codes: ['8941100512043'] },
  { of: 'one on a bad day', keys: keysOf('8941100512043'), late: [2, 6, 10], ...inText, codes: ['8941100512043'] },
  { of: 'a short code of figures and letters in a text', keys: keysOf('TEA-5'), ...inText, codes: ['TEA-5'] },
  { of: 'the end of an ID that somebody quick types', keys: keysOf('4C2D'), pace: 60, ...inText, codes: [] },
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

test.each([
  ['beside the mosque', false],
  ['50', true],
])('a code is told from "%s", typed right before it', (typed, isAmount) => {
  const scanner = new Scanner()
  const field = { isAmount }
  for (const [index, key] of [...typed].entries()) scanner.take({ key, at: index * 150, field })
  const start = typed.length * 150
  const [{ isScanned, code, fields }] = keysOf('8941100512043')
    .map((key, index) => scanner.take({ key, at: start + index * 5, field }))
    .slice(-1)
  expect({ isScanned, code, taken: fields?.length }).toEqual({ isScanned: true, code: '8941100512043', taken: 13 })
})

test('what a slow scanner, or somebody, has typed into a text may be a barcode if its check digit is right', () => {
  const type = (text: string) => {
    const scanner = new Scanner()
    return keysOf(text)
      .map((key, index) => scanner.take({ key, at: index * 120, field: { isAmount: false } }))
      .at(-1)
  }
  expect(type('8941100512043')).toMatchObject({ isScanned: false, code: '8941100512043' })
  expect(type('8941100512046')).toEqual({ isScanned: false })
})

test('neither a blank nor the Enter of a code presses anything', () => {
  const scanner = new Scanner()
  const taken = ['A', ' ', 'B', 'Enter'].map((key, at) => scanner.take({ key, at }).isScanned)
  expect(taken).toEqual([false, true, false, true])
  expect(scanner.take({ key: 'Enter', at: 900 }).isScanned).toBe(false)
})
