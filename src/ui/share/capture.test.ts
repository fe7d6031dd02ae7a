import { expect, test } from 'vitest'
import { capture } from './capture'

const RED =
  'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"><rect width="9" height="9" fill="red"/></svg>'

function place(html: string, height = 60) {
  const element = document.createElement('div')
  element.style.cssText = `position: fixed; top: 0; left: -200vw; width: 100px; height: ${height}px`
  element.innerHTML = html
  document.body.append(element)
  return element
}

/** Red, green and blue at a place of the page, in its own pixels. */
const colour = (picture: HTMLCanvasElement, x: number, y: number) =>
  [...(picture.getContext('2d')?.getImageData(x * 2, y * 2, 1, 1).data ?? [])].slice(0, 3)

test('a hidden document is drawn on white with its colours, pictures and odd characters', async () => {
  const picture = await capture(
    place(
      `<div class="h-5 bg-primary"></div><img alt="" src='${RED}' style="display: block; height: 20px; width: 20px">\ud83d\u0007`,
    ),
  )
  expect([picture.width, picture.height]).toEqual([200, 120])
  expect(colour(picture, 5, 5)).toEqual([0x20, 0x49, 0xa5])
  expect(colour(picture, 5, 30)).toEqual([255, 0, 0])
  expect(colour(picture, 90, 30)).toEqual([255, 255, 255])
})

test('the fonts of the page are taken along', async () => {
  const element = place(`<p style="width: max-content; font: 16px 'Inter Variable', monospace">iiiiiiiiii</p>`)
  await document.fonts.load('16px "Inter Variable"')
  const text = element.firstElementChild as HTMLElement
  expect(Math.abs(inkWidth(await capture(element)) - text.offsetWidth)).toBeLessThan(4)
})

function inkWidth(picture: HTMLCanvasElement) {
  const columns = Array.from({ length: 100 }, (_, x) => x)
  const inked = columns.filter((x) =>
    picture
      .getContext('2d')
      ?.getImageData(x * 2, 0, 1, picture.height)
      .data.some((value) => value < 128),
  )
  return (inked.at(-1) ?? 0) - (inked[0] ?? 0)
}

test('a very long document is drawn smaller', async () => {
  const picture = await capture(place('', 20_000))
  expect(picture.height).toBe(16_384)
})
