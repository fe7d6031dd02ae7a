/*
 * Checks what texts and pictures cost, how a changed picture is named, and that a wallet with too
 * little in it refuses.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { wallet } from '../engines/billing/wallet'

test('texts and pictures are paid from the wallet, until it is empty', async () => {
  const { send, shop } = platformClient()
  const write = () =>
    send('POST /v1/ai/product-copy', {
      details: 'Tea <5%\nBrand: Nimpata',
      fields: ['description', 'meta_title'],
    })
  const before = wallet(shop).balance
  expect((await write()).copy).toEqual({
    description: '<p>Tea &lt;5%.</p><ul><li>Brand: Nimpata</li></ul>',
    meta_title: 'Tea <5% · Nimpata',
  })
  const mug = await send('POST /v1/ai/images', { prompt: 'A red mug, white background', collection: 'product' })
  // This prompt names nothing to draw, so "mug" has to come from the picture it refers to.
  const edited = { prompt: 'Make it blue', collection: 'gallery', reference_media_id: mug.id }
  await send('POST /v1/ai/images', edited)
  const { data } = await send('GET /v1/media')
  expect(data.slice(0, 2)).toMatchObject([
    { filename: 'blue mug.svg', collection: 'gallery' },
    { filename: 'red mug.svg', collection: 'product' },
  ])
  // Two pictures at 1.5 and one set of texts at 0.4. The balance is a floating-point number, hence
  // close and not equal.
  expect(wallet(shop).balance).toBeCloseTo(before - 3.4)
  // Less than the 0.4 that the texts cost.
  wallet(shop).balance = 0.1
  expect(await write()).toMatchObject({ status: 402, message: 'Your wallet balance is too low.' })
})
