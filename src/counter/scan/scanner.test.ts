import { expect, test } from 'vitest'
import { Scanner } from './scanner'

interface Typing {
  keys: string[]
  /** Milliseconds between two keys. */
  pace?: number
  /** How many of the keys a text field gets, before or after the page. */
  fieldFirst?: number
  fieldLast?: number
}

const keysOf = (code: string) => [...code, 'Enter']

function codesOf({ keys, pace = 5, fieldFirst = 0, fieldLast = 0 }: Typing) {
  const scanner = new Scanner()
  return keys.flatMap((key, index) => {
    const isInField = index < fieldFirst || index >= keys.length - fieldLast
    return scanner.take({ key, at: index * pace, isInField }).code ?? []
  })
}

test.each<Typing & { of: string; codes: string[] }>([
  { of: 'a barcode', keys: keysOf('8941100512046'), codes: ['8941100512046'] },
  { of: 'two codes in a row', keys: [...keysOf('MUG-CER'), ...keysOf('TOW-BTH')], codes: ['MUG-CER', 'TOW-BTH'] },
  { of: 'capitals, with the key that makes them', keys: ['Shift', 'M', 'Shift', 'U', 'G', 'Enter'], codes: ['MUG'] },
  { of: 'a slow scanner', keys: keysOf('MUG-CER'), pace: 120, codes: ['MUG-CER'] },
  { of: 'a person', keys: keysOf('MUG-CER'), pace: 240, codes: [] },
  { of: 'a key and Enter', keys: keysOf('a'), codes: [] },
  { of: 'a key that leaves the code', keys: ['M', 'U', 'G', 'Tab', 'Enter'], codes: [] },
  { of: 'a code in a field', keys: keysOf('MUG-CER'), fieldFirst: 8, codes: [] },
  { of: 'a code during which a question has opened', keys: keysOf('MUG-CER'), fieldFirst: 3, codes: ['MUG-CER'] },
  { of: 'a code that has called the search', keys: keysOf('MUG-CER'), fieldLast: 7, codes: ['MUG-CER'] },
])('$of gives $codes', ({ codes, ...typing }) => {
  expect(codesOf(typing)).toEqual(codes)
})

test('neither a blank nor the Enter of a code presses anything', () => {
  const scanner = new Scanner()
  const taken = ['A', ' ', 'B', 'Enter'].map((key, at) => scanner.take({ key, at, isInField: false }).isScanned)
  expect(taken).toEqual([false, true, false, true])
  expect(scanner.take({ key: 'Enter', at: 900, isInField: false }).isScanned).toBe(false)
})
