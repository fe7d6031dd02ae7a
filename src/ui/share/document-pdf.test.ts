import { expect, test } from 'vitest'
import { documentPdf, pageSlices } from './document-pdf'

const slicesOf = (height: number, limit: number, blank: number[] = []) =>
  pageSlices(height, limit, (row) => blank.includes(row)).map(({ from, to }) => [from, to])

test.each<[string, ReturnType<typeof slicesOf>, number[][]]>([
  ['one page', slicesOf(100, 100), [[0, 100]]],
  [
    'no white row at the foot',
    slicesOf(250, 100, [50]),
    [
      [0, 100],
      [100, 200],
      [200, 250],
    ],
  ],
  [
    'the lowest white row at the foot',
    slicesOf(150, 100, [88, 93, 95]),
    [
      [0, 96],
      [96, 150],
    ],
  ],
])('%s', (_, slices, expected) => expect(slices).toEqual(expected))

function inked(width: number, height: number) {
  const picture = document.createElement('canvas')
  Object.assign(picture, { width, height })
  picture.getContext('2d')?.fillRect(0, 0, width, height)
  return picture
}

/** Width and height of every page, in points. */
async function pagesOf(file: Blob) {
  const boxes = (await file.text()).matchAll(/\/MediaBox \[0 0 ([\d.]+) ([\d.]+)\]/g)
  return [...boxes].map(([, width, height]) => [Math.round(Number(width)), Math.round(Number(height))])
}

test('a roll is one page as long as the receipt, also when it is wider than long', async () => {
  expect(await pagesOf(await documentPdf(inked(160, 400), { widthMm: 80 }))).toEqual([[227, 567]])
  expect(await pagesOf(await documentPdf(inked(160, 80), { widthMm: 80 }))).toEqual([[227, 113]])
})

test('a long document goes on over pages of its paper', async () => {
  const a4 = { widthMm: 210, heightMm: 297 }
  expect(await pagesOf(await documentPdf(inked(210, 700), a4))).toEqual(Array(3).fill([595, 842]))
})
