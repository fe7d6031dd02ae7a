/*
 * Goes through the sign-in page as a visitor would, on top of a simulated platform. Besides the
 * screen, the tests look at localStorage, where the session leaves its token and store, and at the
 * platform's own records. A visit with `as: null` starts signed out, and one without it starts in
 * a session.
 */
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { afterEach, expect, test } from 'vitest'
import { navigate } from '@/lib/navigation'
import { toast } from '@/lib/toast'

type Screen = Awaited<ReturnType<typeof visit>>['screen']

/**
 * Matches part of a label, so a text can fit more than one field; the reset step has to choose
 * between two.
 */
const field = (screen: Screen, label: string) => screen.getByLabelText(label, { exact: false })
/**
 * Must be exact: "Sign In" is also part of "Reset Password & Sign In", and the employee form
 * spells its button "Sign in".
 */
const press = (screen: Screen, name: string) => screen.getByRole('button', { name, exact: true }).click()

/**
 * Gives the owner a second factor. It runs before the page opens, so the first login already meets
 * it.
 */
const owner = (platform: Platform) =>
  platform.world.users.change(1, { two_factor_enabled: true, recovery_codes: ['recover-1'] })

// A greeting outlives its page.
afterEach(() => void toast.dismiss())

test.each([
  ['Phone', 'Phone Number', '01700000001', 'Sign In'],
  ['Email', 'Email', 'owner@demo.test', 'Sign In'],
  ['Employee', 'Username', 'rafi.demo', 'Sign in'],
])('signing in by %s opens the dashboard', async (tab, label, identifier, submit) => {
  const { screen, address } = await visit('/login', { as: null })
  // Stands for a store left over from an earlier session. Signing in has to get rid of it.
  localStorage.setItem('store_id', '77')
  await screen.getByRole('tab', { name: tab }).click()
  await field(screen, label).fill(identifier)
  await field(screen, 'Password').fill('demo1234')
  await press(screen, submit)
  await expect.element(screen.getByText('Welcome back!')).toBeVisible()
  // Polled, because the address changes only after the answer has come.
  await expect.poll(address).toBe('/dashboard')
  expect(localStorage.getItem('auth_token')).toBeTruthy()
  expect(localStorage.getItem('store_id')).not.toBe('77')
})

test('a wrong password says so, keeps what was typed and leaves the session alone', async () => {
  const { screen, address } = await visit('/login', { as: null })
  // Phone is the tab that is open at first, so none has to be pressed.
  await field(screen, 'Phone Number').fill('01700000001')
  await field(screen, 'Password').fill('wrong')
  await press(screen, 'Sign In')
  await expect.element(screen.getByText('These details do not match our records.')).toBeVisible()
  // The field keeps the text as typed, although the number was sent with its country code.
  await expect.element(field(screen, 'Phone Number')).toHaveValue('01700000001')
  expect(address()).toBe('/login')
  expect(localStorage.getItem('auth_token')).toBeNull()
})

test('a second factor is asked for before anything is stored', async () => {
  const { screen, address, platform } = await visit('/login', { as: null, before: owner })
  await field(screen, 'Phone Number').fill('01700000001')
  await field(screen, 'Password').fill('demo1234')
  await press(screen, 'Sign In')
  // The completed number is shown: +880 was chosen, and the leading zero is dropped.
  await expect.element(screen.getByText('You are signing in as +8801700000001.')).toBeVisible()
  expect(localStorage.getItem('auth_token')).toBeNull()

  await press(screen, '← Back')
  // The password is still there because the parent of the steps holds it, so the next press needs
  // no typing.
  await expect.element(field(screen, 'Password')).toHaveValue('demo1234')
  await press(screen, 'Sign In')
  // Five digits are neither a 6-digit code nor a recovery code.
  await field(screen, 'Authenticator code').fill('12345')
  await press(screen, 'Verify & Sign In')
  await expect.element(screen.getByText('Enter your 6-digit code or a recovery code')).toBeVisible()
  await field(screen, 'Authenticator code').fill('recover-1')
  await press(screen, 'Verify & Sign In')
  await expect.poll(address).toBe('/dashboard')
  // The whole entry is compared, which shows that the second request repeats the completed number
  // from the first step.
  expect(platform.requests).toContainEqual({
    call: 'POST /v1/auth/login/2fa',
    body: { identifier: '+8801700000001', code: 'recover-1', recaptcha_token: '' },
  })
})

test('a forgotten password is replaced by a code', async () => {
  const { screen, address, platform } = await visit('/login', { as: null })
  await press(screen, 'Forgot password?')
  await expect.element(screen.getByText('Phone number is required')).toBeVisible()
  // Asking for a code checks only the identifier, so the empty password field must stay silent.
  await expect.element(screen.getByText('Password is required')).not.toBeInTheDocument()

  await field(screen, 'Phone Number').fill('01700000001')
  await press(screen, 'Forgot password?')
  await expect.element(screen.getByText('Verification code sent to your phone')).toBeVisible()
  // The seconds count down while the test runs, so the pattern accepts any number.
  await expect.element(screen.getByRole('button', { name: /^Resend code in \d+s$/ })).toBeDisabled()
  await field(screen, 'Verification Code').fill('123456')
  // The label is also part of "Confirm New Password", hence the first match.
  await screen.getByLabelText('New Password').first().fill('new-secret')
  await field(screen, 'Confirm New Password').fill('new-secret!')
  await press(screen, 'Reset Password & Sign In')
  await expect.element(screen.getByText('Passwords do not match')).toBeVisible()
  await field(screen, 'Confirm New Password').fill('new-secret')
  await press(screen, 'Reset Password & Sign In')
  await expect.element(screen.getByText('Password updated. Welcome back!')).toBeVisible()
  await expect.poll(address).toBe('/dashboard')
  // Read from the platform's user, since a greeting on screen does not prove that the password was
  // stored.
  expect(platform.world.users.find(1).password).toBe('new-secret')
})

test('what the browser filled in without a word counts', async () => {
  const { screen, address } = await visit('/login', { as: null })
  const fillSilently = (label: string, text: string) => {
    const input = field(screen, label).element() as HTMLInputElement
    // Calling the prototype's setter changes the field without an input event and bypasses the
    // setter React puts on the element. The form can learn this text only by reading the field
    // itself.
    Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(input, text)
  }
  fillSilently('Phone Number', '01700000001')
  fillSilently('Password', 'demo1234')
  await press(screen, 'Sign In')
  await expect.poll(address).toBe('/dashboard')
})

test('a dark dashboard is dark again after the light sign-in page', async () => {
  const { classList } = document.documentElement
  const chooseDark = () => {
    localStorage.setItem('theme', 'dark')
    classList.add('dark')
  }
  // The class is set before the page mounts, so its absence below shows that the page removed it.
  const { screen } = await visit('/login', { as: null, before: chooseDark })
  await expect.element(screen.getByLabelText('Phone Number')).toBeVisible()
  expect(classList.contains('dark')).toBe(false)
  // Leaves the public page inside the same document. Its cleanup puts the class back, because the
  // stored theme is dark.
  navigate('/nowhere')
  await expect.element(screen.getByText('This page does not exist')).toBeVisible()
  expect(classList.contains('dark')).toBe(true)
})

test('who is signed in never sees the form', async () => {
  const { screen, address } = await visit('/login')
  await expect.poll(address).toBe('/dashboard')
  await expect.element(screen.getByText('Sign in to Marquelo')).not.toBeInTheDocument()
})

test('an expired session leads here', async () => {
  // Ends the session on the platform alone. The browser still holds its token, and the page has to
  // find out from the platform that it no longer counts.
  const { loads } = await visit('/dashboard', { before: ({ world }) => world.sessions.clear() })
  // The way to the sign-in page is a full page load here, so the mock is checked and not the
  // address.
  await expect.poll(() => loads.load).toHaveBeenCalledWith('/login')
  expect(localStorage.getItem('auth_token')).toBeNull()
  expect(localStorage.getItem('store_id')).toBeNull()
})
