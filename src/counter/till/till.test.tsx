/*
 * Plays a cashier's shift through the counter page: a float goes in, cash is paid out, and the
 * till closes with too little in it. On the way the simulated platform refuses one read and loses
 * one answer, so the steps also cover recovery. A second test covers a user without the right to
 * sell.
 */
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { get } from '@/lib/api'

test('a till is counted in, pays out and closes short; its report stays until it was read', async () => {
  const { screen, platform } = await visit('/dashboard/pos')
  await screen.getByRole('button', { name: 'Open register' }).click()
  await expect.element(screen.getByText('Pick a register to open')).toBeVisible()
  await screen.getByLabelText('Register').click()
  await screen.getByRole('option', { name: 'Front counter · FC' }).click()
  await screen.getByLabelText('Opening float').fill('1500')
  // It is open, though nobody could see it yet.
  platform.switches.fail({ on: 'GET /v1/pos/me/session', status: 403 })
  // Opening goes through here, but reading the session afterwards is refused with 403, which is
  // why the page offers another try.
  await screen.getByRole('button', { name: 'Open register' }).click()
  await screen.getByRole('button', { name: 'Try again' }).click()

  await screen.getByRole('button', { name: /1,500.00/ }).click()
  await screen.getByRole('dialog').getByTitle('Cash drawer').click()
  const drawer = screen.getByRole('dialog', { name: 'Cash drawer' })
  await drawer.getByLabelText('Amount').fill('200')
  await drawer.getByRole('button', { name: 'Pay out' }).click()
  await expect.element(drawer.getByText('−৳200.00')).toBeVisible()
  await drawer.getByRole('button', { name: 'Close' }).click()

  await screen.getByRole('button', { name: 'Close register' }).click()
  const closing = screen.getByRole('dialog', { name: 'Close register' })
  // Expected cash is 1500 − 200 = 1300, so counting 1250 leaves the till 50 short, the −৳50.00
  // that the report shows later.
  await closing.getByLabelText('Counted cash').fill('1250')
  await expect.element(closing.getByText('Short')).toBeVisible()
  // The answer gets lost on its way: the report must not.
  platform.switches.drop({ on: 'POST /v1/pos/sessions/1/close', at: 'answered' })
  await closing.getByRole('button', { name: 'Close register' }).click()

  const report = screen.getByRole('dialog', { name: 'Register closed' })
  await expect.element(report.getByText('−৳50.00')).toBeVisible()
  // The platform has no open session any more while the report is still on screen, so the report
  // can't depend on the session being there.
  expect(await get('/v1/pos/me/session')).toEqual({ data: null })
  await report.getByRole('button', { name: 'Done' }).click()
  await expect.element(screen.getByRole('heading', { name: 'Open a register' })).toBeVisible()
})

test('who may not sell reads why, and finds the way out', async () => {
  const { screen } = await visit('/dashboard/pos', { as: 'mehedi.demo' })
  await expect.element(screen.getByText('You do not have permission to do this.')).toBeVisible()
  await expect.element(screen.getByRole('link', { name: 'Exit POS' })).toHaveAttribute('href', '/dashboard')
})
