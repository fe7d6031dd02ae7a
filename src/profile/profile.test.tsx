import { totp } from 'platform/core/totp'
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

const PAGE = '/dashboard/profile'

const ownerOf = ({ world }: Platform) =>
  world.users.find(world.shops.get(1)?.members.first(({ role }) => role === 'owner')?.user_id)

const setUpAllShops = ({ world }: Platform) => {
  for (const shop of world.shops.values()) {
    Object.assign(shop.value('onboarding', Object), { setup_done_at: shop.stamp(), tour_done_at: shop.stamp() })
  }
}

test('the own details are changed, and one way to sign in stays', async () => {
  const { screen, platform } = await visit(PAGE, {
    before: (platform) => Object.assign(ownerOf(platform), { avatar_url: '/me.png', date_of_birth: '1990-03-05' }),
  })
  const save = screen.getByRole('button', { name: 'Save changes' })
  await expect.element(screen.getByText('March 5, 1990')).toBeVisible()
  await expect.element(save).toBeDisabled()
  await screen.getByLabelText('First name').fill('Mitu')
  await screen.getByLabelText('Email').fill('')
  await save.click()
  await expect.element(screen.getByText('Profile updated')).toBeVisible()
  await expect.element(save).toBeDisabled()
  expect(platform.requests).toContainEqual({
    call: 'PUT /v1/auth/profile',
    body: {
      first_name: 'Mitu',
      last_name: 'Jahan Mitu',
      email: null,
      phone: '+8801700000001',
      date_of_birth: '1990-03-05',
    },
  })

  await screen.getByRole('button', { name: 'Remove' }).click()
  await screen.getByLabelText('Phone', { exact: true }).fill('')
  await save.click()
  await expect.element(screen.getByText('Enter an email address or a phone number.')).toBeVisible()
  await screen.getByLabelText('Email').fill('mitu@example.com')
  await save.click()
  await expect.poll(() => ownerOf(platform)).toMatchObject({ email: 'mitu@example.com', phone: null, avatar_url: null })
})

test('two-factor sign-in is switched on with a code, and off with a recovery code', async () => {
  const { screen, platform } = await visit(PAGE)
  await screen.getByRole('tab', { name: 'Security' }).click()
  const toggle = screen.getByRole('switch', { name: 'Toggle two-factor authentication' })
  await toggle.click()
  const key = screen.getByText(/^[A-Z2-7]{32}$/)
  await expect.element(key).toBeVisible()
  const secret = key.element().textContent ?? ''
  const code = await totp(secret, platform.world.clock.now())
  const confirm = screen.getByRole('button', { name: 'Confirm & enable' })
  await screen.getByLabelText('Code from the app').fill('12x345')
  await expect.element(confirm).toBeDisabled()
  await screen.getByLabelText('Code from the app').fill(`${code.slice(0, 3)} ${code.slice(3)}`)
  // The codes are shown this once: a lost answer must not take them along.
  platform.switches.drop({ on: 'POST /v1/auth/2fa/enable', at: 'answered' })
  await confirm.click()
  await expect.element(screen.getByText('It may have been done.', { exact: false })).toBeVisible()
  await confirm.click()
  await expect.element(screen.getByText('Save your recovery codes')).toBeVisible()
  const [recovery] = ownerOf(platform).recovery_codes
  await expect.element(screen.getByText(recovery)).toBeVisible()
  await screen.getByRole('button', { name: 'Done' }).click()
  await expect.element(toggle).toBeChecked()

  await toggle.click()
  await screen.getByLabelText('Code', { exact: true }).fill('000000')
  await screen.getByRole('button', { name: 'Disable' }).click()
  await expect.element(screen.getByRole('alert').getByText('This code is not right.')).toBeVisible()
  await screen.getByLabelText('Code', { exact: true }).fill(recovery)
  await screen.getByRole('button', { name: 'Disable' }).click()
  await expect.element(toggle).not.toBeChecked()
})

test('a new password whose answer got lost is sent again, though the current one is another by then', async () => {
  const { screen, platform } = await visit(PAGE)
  await screen.getByRole('tab', { name: 'Security' }).click()
  await screen.getByLabelText('Current password', { exact: true }).fill('demo1234')
  await screen.getByLabelText(/^New password/).fill('new secret')
  await screen.getByLabelText(/^Confirm new/).fill('new secret')
  platform.switches.drop({ on: 'PUT /v1/auth/password', at: 'answered' })
  await screen.getByRole('button', { name: 'Update password' }).click()
  await expect.element(screen.getByText('Failed to update password')).toBeVisible()
  await screen.getByRole('button', { name: 'Update password' }).click()
  await expect.element(screen.getByText('Password updated')).toBeVisible()
})

test('a password reset by code leaves this browser in its shop, and ends all other sessions', async () => {
  const { screen, platform } = await visit(PAGE, { store: 2, before: setUpAllShops })
  const { world } = platform
  world.signIn(ownerOf(platform))
  const shop = localStorage.getItem('store_id')
  const token = localStorage.getItem('auth_token')
  await screen.getByRole('tab', { name: 'Security' }).click()
  await screen.getByRole('button', { name: 'Forgot your current password?' }).click()
  await screen.getByLabelText('Code', { exact: true }).fill('123 456')
  const reset = screen.getByRole('dialog').getByRole('button', { name: 'Reset password' })
  const type = (label: RegExp, password: string) => screen.getByRole('dialog').getByLabelText(label).fill(password)
  await type(/^New password/, 'new secret')
  await type(/^Confirm/, 'other secret')
  await reset.click()
  await expect.element(screen.getByText('Passwords do not match')).toBeVisible()
  await type(/^Confirm/, 'new secret')
  platform.requests.length = 0
  await reset.click()

  await expect.element(screen.getByText('Password reset', { exact: true })).toBeVisible()
  await expect.poll(() => platform.requests).toContainEqual(expect.objectContaining({ call: 'GET /v1/auth/me' }))
  expect(localStorage.getItem('store_id')).toBe(shop)
  expect(localStorage.getItem('auth_token')).not.toBe(token)
  expect([...world.sessions.keys()]).toEqual([localStorage.getItem('auth_token')])
  await expect.element(screen.getByText('Mitu Crafts').first()).toBeVisible()
})
