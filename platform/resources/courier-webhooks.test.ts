import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { consignments } from '../records/delivery'
import { orders } from '../records/orders'

test('what a courier reports twice, or late, moves a parcel once', async () => {
  const { shop, platform, world } = platformClient()
  world.clock.freeze()
  const parcel = consignments(shop).first((one) => one.status === 'in_transit' && one.provider === 'steadfast')
  const order = orders(shop).find(parcel?.order_id)
  const tell = async (status: string, minutes: number, more: { secret?: string; collected_amount?: string } = {}) => {
    const { secret = 'demo-webhook', ...rest } = more
    const updated_at = new Date(world.clock.now().getTime() + minutes * 60_000).toISOString()
    const response = await platform.fetch(
      new Request('http://platform.test/api/v1/webhooks/courier/steadfast', {
        method: 'POST',
        headers: { Authorization: `Bearer ${secret}`, 'Content-Type': 'application/json' },
        body: JSON.stringify({ consignment_id: parcel?.consignment_id, status, updated_at, ...rest }),
      }),
    )
    return [response.status, parcel?.status, order.fulfillment_status, parcel?.events.length]
  }
  expect(await tell('delivered', 0, { secret: 'guessed' })).toEqual([401, 'in_transit', 'shipped', 4])
  for (const _ of [1, 2]) expect(await tell('out_for_delivery', 1)).toEqual([200, 'out_for_delivery', 'shipped', 5])
  const arrived = [200, 'partial_delivered', 'partial_delivered']
  expect(await tell('partial_delivered', 9, { collected_amount: '100' })).toEqual([...arrived, 6])
  expect(await tell('on_hold', 5)).toEqual([...arrived, 7])
  expect(await tell('in_transit', 20)).toEqual([...arrived, 8])
  expect(await tell('partial_delivered', 30)).toEqual([...arrived, 8])
  expect(parcel?.collected_amount).toBe('100.00')
})
