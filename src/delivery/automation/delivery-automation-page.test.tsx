import { press } from 'tests/page'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test('numbers keep what was typed and are stored within their bounds, and an emptied time is the usual one', async () => {
  const { platform } = await visit('/dashboard/shipping/automation')
  await expect.element(page.getByText(/“Delivery automation” is not installed/)).toBeVisible()
  const rate = page.getByLabelText('Minimum delivery rate (%)')
  await expect.element(rate).toBeDisabled()
  await page.getByRole('switch', { name: 'Online orders' }).click()
  await rate.fill('150')
  await page.getByLabelText('Wait before booking (minutes)').fill('12.5')
  await page.getByLabelText('Booking schedule').click()
  await page.getByRole('option', { name: 'Once a day, at a set time' }).click()
  await page.getByLabelText('Book at').fill('')
  await press('Save changes')
  await expect.element(page.getByText('Delivery automation saved')).toBeVisible()
  await expect.element(rate).toHaveValue('150')
  expect(platform.requests).toContainEqual({
    call: 'PUT /v1/settings',
    body: {
      auto_dispatch_online: true,
      auto_dispatch_pos: false,
      auto_dispatch_min_delivery_rate: 100,
      auto_dispatch_timing: 'daily',
      auto_dispatch_delay_minutes: 13,
      auto_dispatch_daily_at: '18:00',
    },
  })
})
