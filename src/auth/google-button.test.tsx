import { startPhone } from 'tests/phone'
import { visit } from 'tests/visit'
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest'

vi.mock('@/lib/config', async (original) => ({ ...(await original<object>()), GOOGLE_CLIENT_ID: 'shop-client' }))

const native = vi.hoisted(() => ({ initialize: vi.fn(), login: vi.fn() }))
vi.mock('@capacitor/core', async (original) => {
  const core = await original<typeof import('@capacitor/core')>()
  return { ...core, registerPlugin: (name: string) => (name === 'SocialLogin' ? native : core.registerPlugin(name)) }
})

/** Google's client in the page: a plain button that hands over the account chosen here. */
const account = { email: '' }
const initialize = vi.fn()
beforeEach(() => {
  window.google = {
    accounts: {
      id: {
        initialize: (options) => initialize(options),
        renderButton: (element, { text }) => {
          const button = document.createElement('button')
          button.textContent = `Google ${text}`
          button.onclick = () => initialize.mock.calls[0][0].callback({ credential: JSON.stringify(account) })
          element.replaceChildren(button)
        },
      },
    },
  }
})

test('a known Google account is signed in', async () => {
  account.email = 'owner@demo.test'
  const { screen, address } = await visit('/login', { as: null })
  await screen.getByRole('button', { name: 'Google signin_with' }).click()
  await expect.poll(address).toBe('/dashboard')
  expect(localStorage.getItem('store_id')).toBe('1')
})

test('a known account with a second factor is asked for its code', async () => {
  const { screen } = await visit('/login', {
    as: null,
    before: ({ world }) => world.users.change(1, { two_factor_enabled: true }),
  })
  await screen.getByRole('button', { name: 'Google signin_with' }).click()
  await expect.element(screen.getByText('You are signing in as owner@demo.test.')).toBeVisible()
})

test('the phone asks for the account itself, and a failure leaves the form usable', async () => {
  startPhone()
  native.initialize.mockRejectedValueOnce(new Error('no network')).mockResolvedValue(undefined)
  native.login.mockRejectedValueOnce(Object.assign(new Error(), { code: 'USER_CANCELLED' }))
  const { screen, address } = await visit('/login', { as: null })
  const button = screen.getByRole('button', { name: 'Sign in with Google' })
  await button.click()
  await expect.element(screen.getByText('Google sign-in failed. Please try again.')).toBeVisible()
  await button.click()
  await expect.poll(() => native.login).toHaveBeenCalledOnce()
  await expect.element(button).toBeEnabled()

  const idToken = JSON.stringify({ email: 'owner@demo.test' })
  native.login.mockResolvedValue({ result: { responseType: 'online', idToken } })
  await button.click()
  await expect.poll(address).toBe('/dashboard')
  expect(native.initialize).toHaveBeenCalledTimes(2)
})

test('on an iPhone Google is not offered', async () => {
  window.webkit = { messageHandlers: { bridge: {} } }
  onTestFinished(() => void delete window.webkit)
  const { screen } = await visit('/login', { as: null })
  await expect.element(screen.getByLabelText('Phone Number')).toBeVisible()
  await expect.element(screen.getByText('or', { exact: true })).not.toBeInTheDocument()
})

test('an unknown account goes on to sign-up, where Google is asked again and the store is next', async () => {
  account.email = 'new@example.com'
  const { screen, address } = await visit('/login', { as: null })
  await screen.getByRole('button', { name: 'Google signin_with' }).click()
  await expect.poll(address).toBe('/register')
  await screen.getByRole('button', { name: 'Google signup_with' }).click()
  await expect.element(screen.getByText(/^Signing up as new@example.com — name your store/)).toBeVisible()
  expect(initialize).toHaveBeenCalledOnce()
})
