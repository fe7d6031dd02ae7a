import { expect, test } from 'vitest'
import { issueLabel } from './issue-label'
import { changeGallery, changeMain, readPictures } from './row-pictures'
import { readStockSettings } from './row-stock-settings'
import { readVariations, writeVariations } from './row-variations'

const link = (name: string) => `https://shop.test/${name}.jpg`
const uploaded = { id: 7, url: '/own.jpg' }

test('links fill the main picture and the gallery until pictures are uploaded', () => {
  const cells = {
    image_urls: `${link('a')}, ${link('b')} ${link('c')} https://shop.test/list.pdf`,
    gallery: [uploaded],
  }
  const { main, gallery, linkCount } = readPictures(cells, [link('b')])
  expect([main, gallery, linkCount]).toEqual([{ id: -1, url: link('a') }, [uploaded, { id: -2, url: link('c') }], 2])

  const own = { ...cells, ...changeMain(cells, [], { id: 9, url: '/new.jpg' }) }
  expect(own).toMatchObject({ thumbnail_id: 9, media_ids: [9, 7], image_urls: [link('b'), link('c')] })
  const cleared = changeMain(own, [], null)
  expect(cleared).toEqual({ thumbnail_id: null, image_url: '', media_ids: [7], image_urls: [link('b'), link('c')] })
})

test('a link that leaves the gallery leaves the row', () => {
  const cells = { image_urls: [link('a'), link('b'), link('c')] }
  const [, last] = readPictures(cells, []).gallery
  expect(changeGallery(cells, [], [last, uploaded])).toEqual({
    gallery: [uploaded],
    media_ids: [7],
    image_urls: [link('a'), link('c')],
  })
})

test('a link that cannot be shown here stays whatever else is changed, since the server may copy it', () => {
  const cells = { image_urls: [link('a'), link('b'), link('c')] }
  const broken = [link('b')]
  expect(changeMain(cells, broken, uploaded).image_urls).toEqual([link('c'), link('b')])
  expect(changeGallery(cells, broken, [uploaded]).image_urls).toEqual([link('a'), link('b')])
  const [row] = readVariations([{ name: 'Red', image_url: link('b') }], broken)
  expect(writeVariations([{ ...row, price: '5' }], broken)).toMatchObject([{ price: '5', image_url: link('b') }])
})

test('variants from a file can be edited, and keep their links until a picture takes the place', () => {
  const rows = readVariations([{ name: 'Red', price: 120, image_url: link('a') }, null], [])
  expect(rows[0]).toMatchObject({ price: '120', stock: '', attributes: {}, image: { id: -1, url: link('a') } })
  const [kept, replaced, removed] = writeVariations(
    [rows[0], { ...rows[0], image: uploaded }, { ...rows[0], image: null }],
    [],
  )
  expect(kept).toMatchObject({ image: null, image_url: link('a') })
  expect(replaced).toMatchObject({ image: uploaded, image_url: '' })
  expect(removed).toMatchObject({ image: null, image_url: '' })
  expect(readVariations('[{', [])).toEqual([])
})

test('switches read what files say', () => {
  const settings = readStockSettings({ track_inventory: ' No ', tracks_serial: 'yes', tracks_expiry: 'maybe' })
  expect(settings).toEqual({
    track_inventory: false,
    tracks_serial: true,
    tracks_expiry: false,
    stock_status: 'in_stock',
    low_stock_threshold: '5',
  })
})

test.each([
  ['sku', 'SKU'],
  ['variants.0.sku', 'Variant 1 SKU'],
  ['variants.2.price', 'Variant 3 Price'],
  ['current_stock', 'Current Stock'],
  ['variants', 'Variants'],
])('the issue under %s is called %s', (key, label) => {
  expect(issueLabel(key)).toBe(label)
})
