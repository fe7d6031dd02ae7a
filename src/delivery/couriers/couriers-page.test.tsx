/*
 * Drives the couriers page in a browser against a simulated platform, then checks both what the
 * user sees and what reached the platform. The tests cover the credentials sheet, a refused
 * deletion, and an edit that meets a change made elsewhere.
 */
import type { Platform } from 'platform/platform'
import { couriers } from 'platform/records/delivery'
import { message, press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

/**
 * Has to run before the visit: on a demo store the signing secret is replaced by a notice, and
 * there would be nothing to reset.
 */
const leaveDemo = ({ world }: Platform) => {
  for (const shop of world.shops.values()) shop.isDemo = false
}

const editSteadfast = () => page.getByRole('listitem').filter({ hasText: 'Steadfast' }).getByText('Edit').click()

test('a revealed set is sent back whole, with the secret that was reset meanwhile, and leaves with the sheet', async () => {
  const { platform } = await visit('/dashboard/couriers', { before: leaveDemo })
  await editSteadfast()
  await press('Reveal saved credentials')
  await expect.element(page.getByLabelText('API key')).toHaveValue('demo-key')
  await press('Reset')
  await press('Reset secret')
  await message('New secret generated — update it in your courier dashboard')
  // Read from the field because the value is generated during the test, and before saving, since
  // the sheet takes it along when it closes.
  const secret = (page.getByLabelText('Signing secret').element() as HTMLInputElement).value
  await press('Save & connect')
  await message('Connected to Steadfast')
  // The two keys come from the reveal and the third value from the later reset, so this fails if
  // either step drops the other's result.
  expect(platform.requests).toContainEqual({
    call: expect.stringMatching(/^POST .*\/connect$/),
    body: {
      provider: 'steadfast',
      credentials: { api_key: 'demo-key', secret_key: 'demo-secret', webhook_secret: secret },
    },
  })
  // Opening the sheet again must start blank, with the secret hidden once more.
  await editSteadfast()
  await expect.element(page.getByLabelText('API key')).toHaveValue('')
  await expect.element(page.getByRole('button', { name: 'Reveal secret' })).toBeVisible()
})

test('a courier with parcels on the way stays, and the question with it', async () => {
  await visit('/dashboard/couriers')
  await page.getByRole('button', { name: 'Delete courier' }).first().click()
  await press('Delete')
  await message('Steadfast still has parcels on the way.')
  await message('Delete this courier?')
})

test('a change of a courier leaves alone what a colleague has changed meanwhile', async () => {
  const { platform } = await visit('/dashboard/couriers')
  const jamal = page.getByRole('listitem').filter({ hasText: 'Jamal' })
  // Waits for the old number, which proves that the list was read before the record changes
  // underneath it.
  await expect.element(jamal).toHaveTextContent('01711-223300')
  const [shop] = platform.world.shops.values()
  const courier = couriers(shop).first((one) => one.name.startsWith('Jamal'))
  // Changes the platform's record in place, so the same reference can be checked at the end.
  // Without a match the change lands on a throwaway object and the last expectation fails.
  Object.assign(courier ?? {}, { phone: '8801811223300' })
  await jamal.getByText('Edit').click()
  // The list was read with 01711-223300, so the form must have got the newer number from elsewhere
  // than that first read.
  await expect.element(page.getByRole('textbox', { name: 'Phone' })).toHaveValue('01811-223300')
  await page.getByLabelText('Name').fill('Jamal Uddin')
  await press('Save')
  await message('Courier updated')
  expect(courier).toMatchObject({ name: 'Jamal Uddin', phone: '8801811223300' })
})
