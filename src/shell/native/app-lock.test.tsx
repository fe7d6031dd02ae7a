import { startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { render } from 'vitest-browser-react'
import { AppLockCard } from './app-lock-card'

const cancelled = new Error('Cancelled')
/** The phone's prompt echoes in the app's state for this long. */
const echo = () => new Promise((resolve) => setTimeout(resolve, 800))

const open = (as?: null) =>
  visit('/dashboard', { phone: true, as, before: () => localStorage.setItem('app_lock', '1') })

test('a locked app asks for its owner at the start, and keeps what was open under the lock', async () => {
  const phone = startPhone()
  const ask = phone.BiometricAuthNative.internalAuthenticate
  ask.mockRejectedValueOnce(cancelled)
  const { screen } = await open()
  const lock = screen.getByRole('region', { name: 'Dashboard locked' })
  await expect.element(lock).toBeVisible()
  await expect.poll(() => ask).toHaveBeenCalledOnce()

  await echo()
  await screen.getByRole('button', { name: 'Unlock' }).click()
  await expect.element(lock).not.toBeInTheDocument()

  await echo()
  await screen.getByRole('button', { name: 'Notifications' }).click()
  const panel = screen.getByRole('dialog', { name: 'Updates' })
  await expect.element(panel).toBeVisible()
  ask.mockRejectedValueOnce(cancelled)
  phone.leave()
  expect(lock.element()).toBeVisible()
  phone.comeBack()
  await expect.poll(() => ask).toHaveBeenCalledTimes(3)
  // The prompt's own going and coming asks nobody again.
  phone.leave()
  phone.comeBack()
  await echo()
  expect(ask).toHaveBeenCalledTimes(3)

  await screen.getByRole('button', { name: 'Unlock' }).click()
  await expect.element(lock).not.toBeInTheDocument()
  await echo()
  await expect.element(panel).toBeVisible()
})

test('nothing but its owner opens a locked app', async () => {
  const phone = startPhone()
  phone.BiometricAuthNative.internalAuthenticate.mockRejectedValue(cancelled)
  const { screen } = await open()
  const unlock = screen.getByRole('button', { name: 'Unlock' })
  await expect.element(unlock).toBeVisible()
  for (let press = 0; press < 3; press++) await userEvent.keyboard('{Escape}')
  await expect.element(unlock).toBeVisible()
  phone.pressBack()
  await expect.poll(() => phone.App.exitApp).toHaveBeenCalledOnce()
})

test('without a session there is nothing to lock', async () => {
  const phone = startPhone()
  const { screen } = await open(null)
  await expect.element(screen.getByRole('heading', { name: 'Sign in to Marquelo' })).toBeVisible()
  phone.leave()
  phone.comeBack()
  expect(phone.BiometricAuthNative.internalAuthenticate).not.toHaveBeenCalled()
})

test('the setting is turned on by the owner only, and off by anybody', async () => {
  localStorage.clear()
  const phone = startPhone()
  phone.BiometricAuthNative.internalAuthenticate.mockRejectedValueOnce(cancelled)
  const screen = await render(<AppLockCard />)
  const setting = screen.getByRole('switch', { name: 'Require biometrics to reopen' })
  await setting.click()
  await expect.poll(() => phone.BiometricAuthNative.internalAuthenticate).toHaveBeenCalledOnce()
  await expect.element(setting).not.toBeChecked()
  expect(localStorage.getItem('app_lock')).toBeNull()

  await setting.click()
  await expect.element(setting).toBeChecked()
  expect(localStorage.getItem('app_lock')).toBe('1')
  await setting.click()
  expect(localStorage.getItem('app_lock')).toBeNull()
  expect(phone.BiometricAuthNative.internalAuthenticate).toHaveBeenCalledTimes(2)
})

test.each([
  [
    'a phone without biometrics',
    () => startPhone().BiometricAuthNative.checkBiometry.mockReturnValue({ isAvailable: false }),
  ],
  ['a browser', () => {}],
])('%s has no such setting', async (_, begin) => {
  begin()
  const screen = await render(<AppLockCard />)
  await new Promise((resolve) => setTimeout(resolve, 100))
  expect(screen.container.textContent).toBe('')
})
