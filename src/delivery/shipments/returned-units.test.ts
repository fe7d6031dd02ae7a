import { expect, test } from 'vitest'
import { countUnits, type ReturnedUnits, returnedLines } from './returned-units'

test('no more units come back than were ordered, whatever is typed', () => {
  const line = { id: 7, quantity: 3 }
  const steps = [
    ['restocked', '5', [3, 0]],
    ['damaged', '2', [3, 0]],
    ['restocked', '1', [1, 0]],
    ['damaged', '9', [1, 2]],
    ['restocked', '-1', [0, 2]],
    ['damaged', '', [0, 0]],
  ] as const
  let units: ReturnedUnits = {}
  for (const [state, typed, expected] of steps) {
    units = countUnits(units, line, state, typed)
    expect([units[7]?.restocked, units[7]?.damaged]).toEqual(expected)
  }
  expect(returnedLines(units)).toEqual([])
  expect(returnedLines(countUnits(units, line, 'damaged', '1'))).toEqual([
    { order_item_id: 7, restock_quantity: 0, damaged_quantity: 1 },
  ])
})
