import { expect, test } from 'vitest'
import type { ProductAttribute } from '@/data/catalogue/attributes'
import { axesOf, choiceFrom, chooseNew, toggleAttribute, toggleValue } from './attribute-choice'
import { rowsFor } from './combinations'
import { emptyRow, type VariationRow } from './variation-row'

const COLOR: ProductAttribute = { id: 1, name: 'Color', values: ['Red', 'Blue', 'Green'], is_active: true }
const SIZE: ProductAttribute = { id: 2, name: 'Size', values: ['S', 'M'], is_active: true }
const SHOP = [COLOR, SIZE]

const color = (...values: string[]) => ({ name: 'Color', values })
const size = (...values: string[]) => ({ name: 'Size', values })
const stored = (id: number, attributes: Record<string, string>, more: Partial<VariationRow> = {}): VariationRow => ({
  ...emptyRow(Object.values(attributes).join(' / '), attributes),
  id,
  ...more,
})
const names = (rows: VariationRow[]) => rows.map((row) => row.name)

test('each combination gets a row, and rows that are there keep everything', () => {
  const first = rowsFor([color('Red', 'Blue')], [])
  expect(names(first)).toEqual(['Red', 'Blue'])
  expect(first[0].sku).not.toBe(first[1].sku)
  const more = rowsFor([color('Red', 'Blue', 'Green')], first)
  expect([more[0], more[1], more[2].name]).toEqual([first[0], first[1], 'Green'])
  expect(names(rowsFor([color('Red', 'Blue'), size('S', 'M')], first))).toEqual([
    'Red / S',
    'Red / M',
    'Blue / S',
    'Blue / M',
  ])
})

test('a combination finds its row by its attributes in any order, else by its name', () => {
  const turned = stored(1, { size: 'S', color: 'Red' })
  const named = { ...emptyRow('Blue / S'), id: 2 }
  expect(rowsFor([color('Red', 'Blue'), size('S')], [named, turned])).toEqual([turned, named])
})

test('stored variants that a choice put aside come back with it, and so does one without attributes', () => {
  const red = stored(1, { Color: 'Red' }, { price: '120.00' })
  const only = { ...emptyRow('Default'), id: 2 }
  expect(rowsFor([color('Red')], rowsFor([color('Red'), size('S')], [red]), [red])).toEqual([red])
  expect(rowsFor([], [emptyRow('Red', { Color: 'Red' }), emptyRow('Default')], [only, red])).toEqual([only])
})

test('the choice is read from the rows, with what the shop does not know', () => {
  const rows = [
    stored(1, { size: 'M', Cloth: 'Silk' }),
    stored(2, { size: 'S', Cloth: 'Silk' }),
    stored(3, { size: 'XXL', Cloth: 'Cotton' }),
  ]
  const choice = choiceFrom(rows, SHOP)
  expect(choice).toEqual({
    attributes: [2, -1],
    values: { 2: ['S', 'M', 'XXL'], [-1]: ['Silk', 'Cotton'] },
    local: [{ id: -1, name: 'Cloth', values: ['Silk', 'Cotton'], is_active: true }],
  })
  const made = chooseNew(choice, { id: 9, name: 'CLOTH', values: ['Silk'], is_active: true })
  expect([made.attributes, made.local]).toEqual([[2, 9], []])
})

test('axes stand in the order of the shop, except where stored variants have their own', () => {
  let choice = toggleAttribute(toggleAttribute(choiceFrom([], SHOP), SIZE.id), COLOR.id)
  choice = toggleValue(toggleValue(choice, SIZE.id, 'S'), COLOR.id, 'Red')
  expect(axesOf(choice, SHOP, [])).toEqual([color('Red'), size('S')])
  expect(axesOf(choice, SHOP, [stored(1, { Size: 'S', Color: 'Blue' })])).toEqual([size('S'), color('Red')])
  expect(axesOf(toggleValue(choice, SIZE.id, 'S'), SHOP, [])).toEqual([color('Red')])
})
