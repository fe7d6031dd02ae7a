/*
 * Runs the zones page in a browser against a simulated platform, whose switches make requests fail
 * or lose their answers. One test saves a new zone in several tries and then looks into the
 * platform's records for duplicates. The other opens an existing zone while couriers can't be
 * loaded, and checks what the form shows.
 */
import { deliveryMethods, zones } from 'platform/records/delivery'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('a zone that was saved by halves is finished by the next try, and nothing is there twice', async () => {
  const { platform } = await visit('/dashboard/shipping/zones')
  const [shop] = platform.world.shops.values()
  await press('Add Zone')
  await page.getByLabelText('Zone name').fill('Sylhet')
  await press('Quick add')
  await page.getByRole('menuitem', { name: /^Sylhet/ }).click()
  // The dialog comes up because the division has a district that another zone covers.
  await press('Move here')

  for (const [index, name] of ['Standard', 'Express', 'Heavy'].entries()) {
    // A new zone starts with one charge row, so "Add" is needed just for the second and the third.
    if (index > 0) await press('Add')
    await page.getByLabelText('Charge name').nth(index).fill(name)
    await page.getByLabelText(`Cost of ${name}`).fill('100')
  }
  // The form itself refuses this cost, so no request is sent and the switches below are set for
  // the next try.
  await page.getByLabelText('Cost of Heavy').fill('-1')
  await press('Save zone')
  await message('Enter a valid cost for "Heavy"')
  await page.getByLabelText('Cost of Heavy').fill('100')
  platform.switches.fail({ on: 'POST /v1/delivery/methods', status: 422, message: 'No more charges.' })
  // Carried out, though its answer gets lost.
  platform.switches.drop({ on: 'POST /v1/delivery/methods', at: 'answered' })
  await press('Save zone')
  await message('No more charges.')
  // Costs change between the tries, so a charge that already exists has to be updated and not
  // merely skipped.
  await page.getByLabelText('Cost of Heavy').fill('180')
  await page.getByLabelText('Cost of Express').fill('150')
  await press('Save zone')
  await message('Zone created')

  const [zone, ...more] = zones(shop).where(({ name }) => name === 'Sylhet')
  // A second zone of the same name would mean that the repeated save had created it again.
  expect(more).toEqual([])
  const charges = deliveryMethods(shop).where((one) => one.shipping_zone_id === zone.id)
  expect(charges.map(({ name, cost }) => `${name} ${cost}`).sort()).toEqual([
    'Express 150.00',
    'Heavy 180.00',
    'Standard 100.00',
  ])
  // The moved location must be gone from its former zone, leaving the new one as its sole owner.
  const covering = zones(shop).where(({ location_ids }) => location_ids.includes(zone.location_ids[0]))
  expect(covering).toEqual([zone])
})

test('a zone offers every place anew, and its courier never looks like none', async () => {
  await visit('/dashboard/shipping/zones', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/delivery/couriers', times: 9 }),
  })
  await page.getByRole('button', { name: 'Edit' }).first().click()
  await message('Courier chosen (name not loaded)')
  const places = page.getByRole('combobox', { name: 'Locations this zone covers' })
  await places.click()
  await page.getByPlaceholder('Type a district').fill('Comilla')
  // The old spelling finds the district under its present name.
  await expect.element(page.getByRole('option', { name: 'Cumilla', exact: true })).toBeVisible()
  await places.click({ force: true })
  await places.click()
  // Barguna doesn't match "Comilla", so seeing it shows that reopening the list has reset the
  // search.
  await expect.element(page.getByRole('option', { name: 'Barguna', exact: true })).toBeVisible()
})
