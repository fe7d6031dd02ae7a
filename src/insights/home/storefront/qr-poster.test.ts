/*
 * Draws a poster with a very long name and address, and reads the pixels back to see that no text
 * leaves the middle.
 */
import { expect, test } from 'vitest'
import { drawQrPoster, QR_POSTER_LAYOUT } from './qr-poster'

const { width, height, card, divider } = QR_POSTER_LAYOUT

test('a name and an address of any length stay inside the card', async () => {
  const canvas = Object.assign(document.createElement('canvas'), { width, height })
  const logo = new Image()
  logo.src = '/light-logo.svg'
  await logo.decode()
  const name = 'শ্রী শ্রী লোকনাথ বস্ত্রালয় অ্যান্ড টেইলার্স, নিউ মার্কেট শাখা, ঢাকা '.repeat(2)
  const address = `https://shop.example/${'long-'.repeat(30)}`
  drawQrPoster(canvas, { name, address, code: logo, logo, family: 'sans-serif' })

  // The band from 260 to 340 lies between the code and the divider, where both texts stand. It
  // must be white beside the divider's ends but not between them, or an empty card would pass.
  const pixels = (from: number, to: number) =>
    canvas
      .getContext('2d')
      ?.getImageData(from, 260, to - from, 80)
      .data.every((value) => value === 255)
  expect(pixels(card.x + 2, divider.from - 2)).toBe(true)
  expect(pixels(divider.to + 2, card.x + card.width - 2)).toBe(true)
  expect(pixels(divider.from, divider.to)).toBe(false)
})
