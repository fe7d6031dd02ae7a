import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { isMediaRef, pictureChange, uploadMedia } from './media'
import { importImageUrls, isImageUrl, parseImageUrls } from './media-links'

function drawn(type: string) {
  const canvas = Object.assign(document.createElement('canvas'), { width: 30, height: 20 })
  canvas.getContext('2d')?.fillRect(0, 0, 10, 10)
  return new Promise<Blob>((resolve) => canvas.toBlob((blob) => resolve(blob as Blob), type))
}

test('pictures are known by their content, keep their size and can be shown at once', async () => {
  const { platform } = await visit('/dashboard')
  for (const [type, filename] of [
    ['image/png', 'image.png'],
    ['image/webp', 'image.webp'],
    ['image/jpeg', 'image.jpg'],
  ]) {
    const file = await uploadMedia(await drawn(type), 'store-logo')
    expect(file).toMatchObject({ filename, mime_type: type, width: 30, height: 20, collection: 'store-logo' })
    const image = Object.assign(new Image(), { src: file.url })
    await image.decode()
    expect(image.naturalWidth).toBe(30)
  }
  const fake = new File(['<script>'], 'photo.png', { type: 'image/png' })
  await expect(uploadMedia(fake, 'product')).rejects.toThrow('Only JPEG, PNG and WebP pictures can be stored.')
  platform.switches.drop({ on: 'POST /v1/media' })
  await expect(uploadMedia(fake, 'product')).rejects.toMatchObject({ name: 'ConnectionError', message: '' })
})

test.each([
  [{ id: 1, url: '/a.png' }, true],
  [{ id: '1', url: '/a.png' }, false],
  [{ id: 1 }, false],
  [null, false],
  ['/a.png', false],
])('%j as a picture: %s', (value, expected) => {
  expect(isMediaRef(value)).toBe(expected)
})

test.each([
  ['https://a.test/1.jpg, https://a.test/2.png|https://a.test/3.webp  https://a.test/4.gif', 4],
  [[' https://a.test/1.jpg ', '', 'x'], 2],
  [undefined, 0],
  [7, 1],
])('%j holds %i links', (cell, count) => {
  expect(parseImageUrls(cell)).toHaveLength(count)
})

test.each([
  ['https://a.test/photo.JPG?size=600', true],
  ['http://a.test/b.tar.avif', true],
  ['https://a.test/photo', false],
  ['https://a.test/page?file=photo.jpg', false],
  ['ftp://a.test/photo.jpg', false],
  ['/photo.jpg', false],
  ['', false],
])('%s is a picture: %s', (text, expected) => {
  expect(isImageUrl(text)).toBe(expected)
})

test('links are fetched 25 at a time, each once, and one that fails says why', async () => {
  const { platform } = await visit('/dashboard')
  const links = Array.from({ length: 26 }, (_, index) => `https://pictures.test/${index}.jpg`)
  const steps: string[] = []
  platform.switches.delay({ on: 'POST /v1/media/from-url', milliseconds: 0 })
  platform.switches.fail({ on: 'POST /v1/media/from-url', message: 'The library is full.' })
  const results = await importImageUrls([...links, links[0]], (done, total) => steps.push(`${done} of ${total}`))
  expect(steps).toEqual(['25 of 26', '26 of 26'])
  expect(results.get(links[0])).toMatchObject({ error: null, stored_url: expect.stringContaining('data:') })
  expect(results.get(links[25])).toEqual({ url: links[25], error: 'The library is full.' })
})

test.each([
  ['stays', { id: 0, url: '/old.png' }, '/old.png', undefined],
  ['is replaced', { id: 7, url: '/new.png' }, '/old.png', 7],
  ['is removed', null, '/old.png', null],
  ['is only a link yet', { id: -1, url: '/linked.png' }, null, undefined],
  ['was never there', null, null, undefined],
])('a picture that %s', (_, picture, stored, sent) => {
  expect(pictureChange(picture, stored)).toBe(sent)
})
