import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { createProducts, normalizeRow } from './products-bulk'
import { preparePictures } from './products-bulk-pictures'

test.each([
  [' Yes ', true],
  ['1', true],
  ['FALSE', false],
  [false, false],
  ['maybe', undefined],
  [1, undefined],
])('the flag %j is sent as %s', (cell, sent) => {
  expect(normalizeRow({ track_inventory: cell }).track_inventory).toBe(sent)
})

test('a row goes out with a code, and without empty picture lists', () => {
  const row = normalizeRow({ name: 'Mug', sku: ' ', media_ids: [], image_urls: ['x'] })
  expect(row).toEqual({ name: 'Mug', sku: expect.stringMatching(/^SKU-[A-Z0-9]{8}$/) })
})

test('rows go out fifty at a time; a lost batch is an error of each of its rows', async () => {
  const { platform } = await visit('/dashboard/help')
  const rows = Array.from({ length: 120 }, (_, index) => ({
    name: index === 103 ? '' : `Product ${index}`,
    price: '10',
  }))
  const on = 'POST /v1/catalog/products/bulk-store'
  platform.switches.delay({ on, milliseconds: 0 })
  platform.switches.fail({ on, message: 'Too busy.' })
  const { created, errors } = await createProducts(rows)
  expect(created.map((one) => one.row_index)).toEqual(
    rows.map((_, index) => index).filter((index) => (index < 50 || index >= 100) && index !== 103),
  )
  expect(errors).toHaveLength(51)
  expect(errors[0]).toEqual({ row_index: 50, field: 'general', message: expect.stringMatching(/^Too busy\./) })
  expect(errors.at(-1)).toMatchObject({ row_index: 103, field: 'name' })
})

test('fetched pictures join their rows and variants, and a missing one stops nothing', async () => {
  const { screen } = await visit('/dashboard/help')
  const link = (name: string) => `https://pictures.test/${name}.jpg`
  const progress: (string | null)[] = []
  const { rows } = await preparePictures(
    [
      { name: 'Plain', image_urls: `${link('a')}, ${link('b')}` },
      { name: 'Has one', thumbnail_id: 7, image_url: '/own.png', image_urls: [link('a'), link('missing')] },
      {
        name: 'Variable',
        variants: [
          { name: 'Red', image_url: link('b') },
          { name: 'Blue', image_url: 'no link' },
        ],
      },
    ],
    (text) => progress.push(text),
  )
  // biome-ignore lint/suspicious/noExplicitAny: rows hold whatever a file brought along
  const [plain, own, variable] = rows as Record<string, any>[]
  expect(plain.media_ids).toEqual([plain.thumbnail_id, plain.gallery[0].id])
  expect(own).toMatchObject({ thumbnail_id: 7, image_url: '/own.png', media_ids: [7, plain.thumbnail_id] })
  expect(variable.variants).toEqual([
    { name: 'Red', image_url: '', media_id: plain.gallery[0].id, image: plain.gallery[0] },
    { name: 'Blue', image_url: '' },
  ])
  expect(rows.every((row) => (row.image_urls as unknown[]).length === 0)).toBe(true)
  expect(progress).toEqual(['Downloading 3 images into your media library…', 'Downloading images — 3 of 3 done…', null])
  await expect
    .element(
      screen.getByText('1 image could not be downloaded and was skipped — the products are created without them.'),
    )
    .toBeVisible()
})
