import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'

const link = ' java\nscript:alert(1)'
const items = [{ product_id: 1, variant_id: null, quantity: 1, price_override: null }]
const campaign = (settings: object) => ({ name: 'Eid', items, settings })

test.for([
  ['POST /v1/catalog/brands', { name: 'Padma', website: link }],
  ['POST /v1/sales/order-links', campaign({ video_url: link })],
  ['POST /v1/sales/order-links', campaign({ videos: [{ url: link, title: '' }] })],
  ['POST /v1/sales/order-links', campaign({ reviews: [{ name: 'Mina', text: '', rating: 5, video_url: link }] })],
] as const)('%s refuses links that run programs', async ([line, body]) => {
  const { send } = platformClient()
  const readable = JSON.parse(
    JSON.stringify(body).replaceAll(JSON.stringify(link).slice(1, -1), 'https://padma.example'),
  )
  expect(await send(line, body)).toMatchObject({ status: 422, message: expect.stringContaining('run a program') })
  expect(await send(line, readable)).toMatchObject({ status: 200 })
})
