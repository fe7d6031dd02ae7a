import { newUser } from 'platform/core/people'
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { dashboardPages } from '@/routes'

const accept = 'POST /v1/invitations/demo-invitation'

const withAccount = ({ world }: Platform) =>
  world.users.add(
    newUser({ first_name: 'Tania', last_name: 'Rahman', email: 'tania.new@example.com', password: 'tania1234' }),
  )

test('a person without an account makes one and stands in the shop', async () => {
  const { screen, address, platform } = await visit('/invite/demo-invitation', { as: null })
  await expect.element(screen.getByRole('heading', { name: 'Join Nishat Fashion House' })).toBeVisible()
  const press = () => screen.getByRole('button', { name: 'Accept invitation' }).click()
  await screen.getByLabelText('Your name').fill(' T ')
  await screen.getByLabelText('Create a password').fill('1234567')
  await press()
  await expect.element(screen.getByText('Enter your full name')).toBeVisible()
  await expect.element(screen.getByText('At least 8 characters')).toBeVisible()
  await expect.element(screen.getByText('Passwords do not match')).toBeVisible()
  expect(platform.requests).not.toContainEqual(expect.objectContaining({ call: accept }))

  await screen.getByLabelText('Your name').fill('Tania Rahman')
  // Whoever comes back to the tab finds what he has typed: the invitation is read once.
  window.dispatchEvent(new Event('visibilitychange'))
  await screen.getByLabelText('Create a password').fill('12345678')
  await screen.getByLabelText('Confirm password').fill('12345678')
  await press()
  await expect.poll(address).toBe('/dashboard')
  await expect.element(screen.getByText('Tania Rahman')).toBeVisible()
  expect(platform.requests.filter(({ call }) => call === 'GET /v1/invitations/demo-invitation')).toHaveLength(1)
})

test('an account joins once its owner has signed in, and the page stands until the dashboard is there', async () => {
  vi.spyOn(dashboardPages, '/dashboard').mockReturnValue(new Promise(() => {}))
  const { screen, address, platform } = await visit('/invite/demo-invitation', { store: 2, before: withAccount })
  await expect.element(screen.getByText('You already have an account')).toBeVisible()
  await screen.getByRole('button', { name: 'Accept invitation' }).click()
  await screen.getByRole('button', { name: 'Sign in to accept' }).click()
  await screen.getByRole('tab', { name: 'Email' }).click()
  await screen.getByLabelText('Email').fill('tania.new@example.com')
  await screen.getByLabelText('Password').fill('tania1234')
  await screen.getByRole('button', { name: 'Sign In', exact: true }).click()

  await screen.getByRole('button', { name: 'Accept invitation' }).click()
  await expect.poll(address).toBe('/dashboard')
  expect(platform.requests).toContainEqual({ call: accept, body: {} })
  expect(localStorage.getItem('store_id')).toBe('1')
  await expect.element(screen.getByRole('heading', { name: 'Join Nishat Fashion House' })).not.toBeInTheDocument()
  // Until then it was still about its own invitation, whatever the address said.
  const reads = platform.requests.filter(({ call }) => call.startsWith('GET /v1/invitations'))
  expect(new Set(reads.map(({ call }) => call))).toEqual(new Set(['GET /v1/invitations/demo-invitation']))
})

test('an employee whose line broke while he joined stands in the shop, though the invitation is used up', async () => {
  const { screen, address } = await visit('/invite/demo-invitation', {
    as: null,
    before: ({ switches }) => {
      switches.drop({ on: accept, at: 'answered' })
      switches.drop({ on: 'POST /v1/auth/login' })
    },
  })
  await screen.getByLabelText('Your name').fill('Tania Rahman')
  await screen.getByLabelText('Create a password').fill('12345678')
  await screen.getByLabelText('Confirm password').fill('12345678')
  const press = () => screen.getByRole('button', { name: 'Accept invitation' }).click()
  await press()
  await expect.element(screen.getByText('Something went wrong. Please try again.')).toBeVisible()
  await press()
  await expect.poll(address).toBe('/dashboard')
  await expect.element(screen.getByText('Tania Rahman')).toBeVisible()
})

test('a link that leads nowhere says so', async () => {
  const { screen } = await visit('/invite/unknown', { as: null })
  await expect.element(screen.getByText('This invitation is not valid')).toBeVisible()
})

test('a lost connection is no verdict on the invitation', async () => {
  const { screen } = await visit('/invite/demo-invitation', {
    as: null,
    before: ({ switches }) => switches.drop({ on: 'GET /v1/invitations/demo-invitation' }),
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByRole('heading', { name: 'Join Nishat Fashion House' })).toBeVisible()
})
