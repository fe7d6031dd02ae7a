/*
 * Tests through the API which zone sets the delivery charge of a place, and that a wrong charge is
 * refused. The first test adds a narrow zone inside a wide one and then switches it off; the
 * second needs no state from it.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { deliveryChargeTo } from '../records/delivery'

test('the most exact active zone that covers a place sets its charge', async () => {
  const { send, shop } = platformClient({ store: 2 })
  const place = async (text: string) => (await send(`GET /v1/delivery/match-location?text=${text}`)).data
  const zoneAt = async (text: string) =>
    (await send(`GET /v1/delivery/resolve?location_id=${(await place(text)).id}`)).data
  // The starting point: before the new zone exists, Savar falls under the wide one.
  expect(await zoneAt('Savar, Dhaka')).toMatchObject({ name: 'Inside Dhaka', methods: [{ cost: '60.00' }] })
  expect(await zoneAt('Sylhet')).toMatchObject({ name: 'Outside Dhaka' })

  const suburbs = {
    name: 'Suburbs',
    location_ids: [(await place('Savar, Dhaka')).id],
    courier_id: null,
    is_active: true,
  }
  const { data: zone } = await send('POST /v1/delivery/zones', suburbs)
  await send('POST /v1/delivery/methods', { shipping_zone_id: zone.id, name: 'Van', cost: 89.999, is_active: true })
  // Only Savar was put in the zone, so Ashulia is covered as a place within it. The cost of 89.999
  // comes back as 90.00.
  expect(await zoneAt('Ashulia, Savar, Dhaka')).toMatchObject({ name: 'Suburbs', methods: [{ cost: '90.00' }] })
  // Whoever orders by a link pays what the counter would have quoted.
  await send('POST /v1/delivery/methods', { shipping_zone_id: zone.id, name: 'Bicycle', cost: 70, is_active: true })
  // The zone now offers 90.00 and 70.00, and the lower one is charged.
  expect(deliveryChargeTo(shop, suburbs.location_ids[0])).toBe('70.00')
  await send(`PUT /v1/delivery/zones/${zone.id}`, { ...suburbs, is_active: false })
  // With the narrow zone off, the place falls back to the wide one.
  expect(await zoneAt('Ashulia, Savar, Dhaka')).toMatchObject({ name: 'Inside Dhaka' })
})

// One number below zero and one text that is no number.
test.each([-5, 'abc'])('a delivery charge of %j is refused', async (cost) => {
  const { send } = platformClient()
  const method = { shipping_zone_id: 1, name: 'Van', is_active: true, cost }
  expect(await send('POST /v1/delivery/methods', method)).toMatchObject({
    status: 422,
    errors: { cost: [expect.any(String)] },
  })
})
