/*
 * Runs `createRows` against real row stores and a replaced `bulkCreate`, and checks which rows
 * stay in the grid and in the draft in localStorage. Each test opens its grid through `open`, acts
 * on the store as the screen would, and reads rows afresh afterwards. The draft key is shared, so
 * it is cleared when a test ends; otherwise rows of one test would turn up in the next.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import type { BulkCells, BulkConfig, BulkCreateResult } from '@/data/bulk/bulk-entry'
import type { BulkRow } from './bulk-row'
import { createRows } from './create-rows'
import { openRowStore } from './row-store'

const config: BulkConfig = {
  entityLabel: 'Product',
  draftKey: 'test-draft',
  columns: [
    { key: 'name', label: 'Name', required: true },
    { key: 'price', label: 'Price', type: 'number' },
  ],
  // Unless a test replaces it, every row sent is reported as created. `row_index` is the place
  // among the rows sent, not in the grid.
  bulkCreate: async (rows) => ({ created: rows.map((_, row_index) => ({ row_index })), errors: [] }),
}

/** A grid that holds these rows. */
function open(rows: BulkCells[], changes: Partial<BulkConfig> = {}) {
  onTestFinished(() => localStorage.removeItem(config.draftKey))
  // The store gets the plain config, and `changes` reach only `createRows`. They can replace the
  // request or the preparation, but not the columns or the draft key.
  const store = openRowStore(config)
  store.addImported(rows)
  // Both are functions because the store's rows are replaced as it changes; arrays taken here
  // would go stale.
  const [ids, cells] = [() => store.read().rows.map((row) => row.id), () => store.read().rows.map((row) => row.cells)]
  return { store, ids, cells, create: () => createRows(store, { ...config, ...changes }) }
}

test('what is typed, added or removed while rows are created stays so, and created rows always leave', async () => {
  let answer = (_: BulkCreateResult) => {}
  // Hands the promise's `resolve` to the test, so that the answer comes only after the grid has
  // been changed.
  const bulkCreate = vi.fn(() => new Promise<BulkCreateResult>((resolve) => (answer = resolve)))
  const { store, ids, create } = open([{ name: 'Mug' }, { name: 'Cup' }, { name: 'Pot' }, { name: 'Jug' }], {
    bulkCreate,
  })
  const [mug, cup, pot, jug] = ids()
  const run = create()
  // The request must be out before anything is edited. Earlier, `answer` would still be the empty
  // function, and the edits would belong to what is sent.
  await expect.poll(() => bulkCreate).toHaveBeenCalled()
  // Whoever comes back to the page meanwhile finds this very grid.
  expect(openRowStore(config)).toBe(store)

  store.updateCell(mug, 'price', '20')
  store.updateCell(cup, 'price', 'cheap')
  store.removeRow(jug)
  store.addImported([{ name: 'Pan' }])
  // Refuses both columns of a row, so one call of `flatMap` over 1, 2 and 3 gives six errors, for
  // Cup, Pot and Jug.
  const refusal = (row_index: number) => ['name', 'price'].map((field) => ({ row_index, field, message: 'Refused' }))
  answer({ created: [{ row_index: 0 }], errors: [1, 2, 3].flatMap(refusal) })
  expect(await run).toBe(false)

  const [first, second, third] = store.read().rows
  expect(ids()).toEqual([cup, pot, expect.any(String)])
  // Cup's price was changed after sending, so the refusal of the old value gives way to the error
  // of the new one. Its name wasn't touched and keeps the refusal.
  expect(first.errors).toEqual({ name: 'Refused', price: 'Must be a number' })
  expect(second.errors).toEqual({ name: 'Refused', price: 'Refused' })
  expect(third.cells.name).toBe('Pan')
  // Cup, Pot and Pan are in the draft although the test never writes it itself: Mug was created
  // and Jug removed.
  expect(JSON.parse(localStorage.getItem(config.draftKey) ?? '')).toHaveLength(3)
})

test('what may be a title in a list waits until somebody has said what it is', async () => {
  const { store, cells, create } = open([
    { name: 'Mug' },
    ...['Cups', 'Pot', 'Jar'].map((name) => ({ name, mayBeTitle: name })),
  ])
  expect(await create()).toBe(false)
  expect(cells().map(({ name }) => name)).toEqual(['Cups', 'Pot', 'Jar'])
  const [, pot, jar] = store.read().rows
  // Jar is kept by being told so, Pot by getting a price. `removeTitles` then takes away only
  // Cups, which nobody has claimed as a record.
  store.keepTitles(jar.id)
  store.updateCell(pot.id, 'price', '20')
  store.removeTitles()
  expect(cells()).toMatchObject([{ name: 'Pot', price: '20' }, { name: 'Jar' }])
  expect(await create()).toBe(true)
})

test('two windows with the same page keep the rows of both, and none that was created', async () => {
  const names = () =>
    (JSON.parse(localStorage.getItem(config.draftKey) ?? '[]') as BulkRow[]).map((row) => row.cells.name)
  const one = open([{ name: 'Mug' }])
  one.store.writeDraft()
  const other = open([{ name: 'Cup' }])
  other.store.writeDraft()
  // The other store writes last and has never had "Big mug" typed into it. Its write must neither
  // drop that row nor bring back the old name.
  one.store.updateCell(one.ids()[0], 'name', 'Big mug')
  one.store.writeDraft()
  other.store.writeDraft()
  expect(names().sort()).toEqual(['Big mug', 'Cup'])

  await one.create()
  expect(names()).toEqual(['Cup'])
  // Cup is in the grid as well as in the draft, and resuming must not double it.
  other.store.resumeDraft()
  expect(other.cells()).toEqual([expect.objectContaining({ name: 'Cup' })])
})

test('a row with data but no name stays, and says so', async () => {
  const { store, cells, create } = open([{ name: 'Mug' }, { price: '20' }])
  // The added row is left at its defaults. It must be gone at the end, while the row with only a
  // price stays.
  store.addRow()
  expect(await create()).toBe(false)
  expect(cells()).toEqual([expect.objectContaining({ price: '20' })])
  expect(store.read().rows[0].errors).toEqual({ name: 'Required' })
})

test('a failed request can be sent again once somebody has said so', async () => {
  const bulkCreate = vi.fn(async () => ({
    created: [],
    errors: [{ row_index: 0, field: 'general', message: 'Too busy' }],
  }))
  const { store, create } = open([{ name: 'Mug' }], { bulkCreate })
  await create()
  await create()
  // The second run sends nothing, because the row still carries its general error.
  expect(bulkCreate).toHaveBeenCalledOnce()
  store.testFailed()
  await create()
  expect(bulkCreate).toHaveBeenCalledTimes(2)
})

test('rows are sent as they were prepared', async () => {
  const bulkCreate = vi.fn(config.bulkCreate)
  // Gives both rows a new price and finds fault with the second, which shows that a faulty row is
  // not sent but still keeps its prepared cells.
  const prepareRows = async (rows: BulkCells[]) => ({
    rows: rows.map((row) => ({ ...row, price: '5' })),
    errors: [{ row_index: 1, field: 'name', message: 'Too long' }],
  })
  const { cells, create } = open([{ name: 'Mug' }, { name: 'Cup' }], { bulkCreate, prepareRows })
  await create()
  expect(bulkCreate).toHaveBeenCalledExactlyOnceWith([expect.objectContaining({ name: 'Mug', price: '5' })])
  expect(cells()).toEqual([expect.objectContaining({ name: 'Cup', price: '5' })])
})

test('a draft that would leave no room for anything else is not kept', () => {
  onTestFinished(() => localStorage.removeItem('filler'))
  const { store } = open([{ name: 'Mug' }])
  let filler = ''
  // Until hardly more than the draft would find room.
  for (let more = 4_000_000; more > 1000; more /= 2) {
    // `setItem` throws when the quota is exceeded. A step that doesn't fit is skipped and half of
    // it tried next, from 4,000,000 down to 1953 characters, so the filler closes in on the limit.
    try {
      localStorage.setItem('filler', filler + ' '.repeat(more))
      filler += ' '.repeat(more)
    } catch {}
  }
  // Gives back 2000 characters. The one short row would fit into that, so the draft is refused for
  // the little room it would leave, not because writing fails.
  localStorage.setItem('filler', filler.slice(2000))
  store.writeDraft()
  expect(localStorage.getItem(config.draftKey)).toBeNull()
  localStorage.removeItem('filler')
  store.writeDraft()
  expect(localStorage.getItem(config.draftKey)).toContain('Mug')
})

test('rows that were typed before their store was known move into its draft, beside those of an earlier visit', () => {
  const earlier = open([{ name: 'Mug' }])
  earlier.store.writeDraft()
  // Another draft key gives a store apart from the earlier one, whose draft must be found and kept
  // when `follow` switches to the shared key.
  const store = openRowStore({ ...config, draftKey: 'unknown' })
  store.addImported([{ name: 'Cup' }])
  store.writeDraft()
  store.follow(config.draftKey)
  const saved: BulkRow[] = JSON.parse(localStorage.getItem(config.draftKey) ?? '[]')
  expect(saved.map(({ cells }) => cells.name)).toEqual(['Mug', 'Cup'])
  expect(localStorage.getItem('unknown')).toBeNull()
  expect(store.read().hasSaved).toBe(true)
})
