/*
 * Tests the fraud routes through the platform client, from releasing and cancelling held orders to
 * filtering assessments and adding up the overview. Each test makes its own client, and the steps
 * of the first one build on each other, since the later ones need the order it has released.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { RISK_DECISIONS } from '@/data/fraud/fraud'
import { installedFeatures } from '../engines/billing/addons'

test('a held order that is released counts like any other', async () => {
  const { send, shop } = platformClient()
  installedFeatures(shop).add('delivery_automation')
  await send('PUT /v1/settings', { auto_dispatch_online: true, auto_dispatch_delay_minutes: 0 })
  const { data: held, meta, assessments } = await send('GET /v1/fraud/pending?page=1&per_page=100')
  // The oldest held order is seeded without an assessment, hence one fewer than the total. The
  // page of 100 must hold all held orders, as assessments come only for the orders shown.
  expect(Object.keys(assessments)).toHaveLength(meta.total - 1)
  const [{ id }] = held
  const { data: released } = await send(`POST /v1/fraud/pending/${id}/release`)
  expect(released).toMatchObject({ id, fulfillment_status: 'processing' })
  expect((await send(`POST /v1/fraud/pending/${id}/release`)).status).toBe(409)
  const { data: rest, meta: left } = await send('GET /v1/fraud/pending')
  expect(left.total).toBe(meta.total - 1)

  const reject = (order: number) => send(`POST /v1/sales/orders/${order}/cancel`, { restock: true, only_held: true })
  // With only_held a released order is refused, while the next one still held is cancelled.
  expect((await reject(id)).status).toBe(409)
  expect((await reject(rest[0].id)).data.status).toBe('cancelled')
})

test('every decision can be seen, and scores filter to their bounds', async () => {
  const { send } = platformClient()
  for (const decision of RISK_DECISIONS) {
    expect((await send(`GET /v1/fraud/assessments?decision=${decision}`)).meta.total).toBeGreaterThan(0)
  }
  const { data } = await send('GET /v1/fraud/assessments?min_score=60&max_score=80&per_page=100')
  expect(data.every((one: { trust_score: number }) => one.trust_score >= 60 && one.trust_score <= 80)).toBe(true)
  const { total, distribution } = (await send('GET /v1/fraud/overview')).data
  // The bands adjoin without overlap, so each assessment falls in exactly one.
  expect(distribution.high + distribution.medium + distribution.low).toBe(total)
})
