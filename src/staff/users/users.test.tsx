import { roles } from 'platform/core/rights'
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'

const memberCalled = ({ world }: Platform, username: string) => {
  const member = world.shops.get(1)?.members.first((one) => one.username === username)
  if (!member) throw new Error(`Nobody here is called ${username}`)
  return member
}

test('an invitation wants a free username, and ends with its link', async () => {
  const { screen, platform } = await visit('/dashboard/users')
  await screen.getByRole('button', { name: 'Invite', exact: true }).click()
  const send = screen.getByRole('button', { name: 'Send invitation' })
  await screen.getByLabelText('Username').fill('Packer')
  await send.click()
  await expect.element(screen.getByText('Email is required')).toBeVisible()
  await expect.element(screen.getByText(/^3–30 characters/)).toBeVisible()

  // Somebody who was switched off keeps his username.
  await screen.getByLabelText('Username').fill('lamia.demo')
  await expect.element(screen.getByText('This username is taken.')).toBeVisible()
  await expect.element(send).toBeDisabled()
  await screen.getByLabelText('Username').fill('packer')
  await expect.element(screen.getByText('packer is available.')).toBeVisible()
  await screen.getByLabelText('Email').fill('rafi@demo.test')
  await send.click()
  await expect.element(screen.getByText(/already in your team/).first()).toBeVisible()
  await screen.getByLabelText('Email').fill('packer@example.com')
  // The invitation of a lost answer already holds the username, and is the one that the next try answers.
  platform.switches.drop({ on: 'POST /v1/staff/invitations', at: 'answered' })
  await send.click()
  await expect.element(screen.getByText('Failed to send invitation')).toBeVisible()
  await send.click()

  await expect.element(screen.getByRole('textbox', { name: 'Invitation link' })).toBeVisible()
  expect(platform.requests).toContainEqual({
    call: 'POST /v1/staff/invitations',
    body: { email: 'packer@example.com', role: 'staff', username: 'packer' },
  })
  await screen.getByRole('button', { name: 'Done' }).click()
  await expect.element(screen.getByText('packer@example.com', { exact: true })).toBeVisible()
})

test('a main role that was switched off keeps its name, and another one is given after a question', async () => {
  const { screen, platform } = await visit('/dashboard/users', {
    before: ({ world }) => {
      const shop = world.shops.get(1)
      const role = shop && roles(shop).first(({ key }) => key === 'warehouse_supervisor')
      if (role) role.is_active = false
    },
  })
  const choice = screen.getByRole('button', { name: 'Role for Mehedi Hasan' })
  await expect.element(choice).toHaveTextContent('Warehouse Supervisor')
  await choice.click()
  await screen.getByRole('option', { name: 'Cashier' }).click()
  await screen.getByRole('button', { name: 'Change role' }).click()
  await expect.element(screen.getByText('Mehedi Hasan is now Cashier')).toBeVisible()
  expect(memberCalled(platform, 'mehedi.demo').role).toBe('cashier')
})

test('additional roles are those that the member holds by now', async () => {
  const { screen, platform } = await visit('/dashboard/users')
  const jahid = memberCalled(platform, 'jahid.demo')
  const open = screen.getByRole('button', { name: 'Additional roles for Jahid Hossain' })
  await expect.element(open).toHaveTextContent('1')
  jahid.extra_roles = ['cashier', 'accountant']
  await open.click()
  await screen.getByRole('button', { name: 'Remove Cashier' }).click()
  await screen.getByRole('button', { name: 'Save roles' }).click()
  await expect.element(screen.getByText('Jahid Hossain now holds 2 roles')).toBeVisible()
  expect(jahid.extra_roles).toEqual(['accountant'])
})

test('somebody removed is out, listed, and can come back', async () => {
  const { screen, platform } = await visit('/dashboard/users')
  const row = screen.getByRole('row', { name: /Rafi Ahmed/ })
  await row.getByRole('button', { name: /More actions/ }).click()
  await screen.getByRole('menuitem', { name: 'Remove from store' }).click()
  await screen.getByRole('button', { name: 'Remove', exact: true }).click()
  await expect.element(screen.getByText('User deactivated')).toBeVisible()
  expect(memberCalled(platform, 'rafi.demo').is_active).toBe(false)
  await row.getByRole('button', { name: 'Reactivate' }).click()
  await expect.element(screen.getByText('User reactivated')).toBeVisible()
})

test('narrowing takes away rights of the main role and keeps those of additional roles', async () => {
  const { screen, platform, address } = await visit('/dashboard/users')
  const jahid = memberCalled(platform, 'jahid.demo')
  await screen.getByRole('link', { name: 'Jahid Hossain' }).click()
  // A colleague takes one away while this page is open.
  jahid.denied = ['delivery.update']
  await screen.getByRole('link', { name: 'Customize permissions' }).click()
  await expect.element(screen.getByTitle('delivery.view').getByRole('checkbox')).toBeChecked()
  await expect.element(screen.getByTitle('delivery.update').getByRole('checkbox')).not.toBeChecked()
  expect(screen.getByTitle('pos.operate').elements()).toEqual([])
  await screen.getByTitle('inventory.update').click()
  await screen.getByRole('button', { name: 'Save' }).first().click()
  await expect.poll(address).toBe('/dashboard/users')
  expect([...jahid.denied].sort()).toEqual(['delivery.update', 'inventory.update'])
})

test('a right that is given back while a colleague takes it from the role stays away, and the rest is saved', async () => {
  const { screen, platform, address } = await visit('/dashboard/users')
  const jahid = memberCalled(platform, 'jahid.demo')
  jahid.denied = ['delivery.update']
  await screen.getByRole('link', { name: 'Jahid Hossain' }).click()
  await screen.getByRole('link', { name: 'Customize permissions' }).click()
  await screen.getByTitle('delivery.update').click()
  await screen.getByTitle('inventory.update').click()
  const shop = platform.world.shops.get(1)
  const role = shop && roles(shop).first(({ key }) => key === jahid.role)
  if (role) role.permissions = role.permissions.filter((right) => right !== 'delivery.update')
  await screen.getByRole('button', { name: 'Save' }).first().click()
  await expect.poll(address).toBe('/dashboard/users')
  expect(jahid.denied).toEqual(['inventory.update'])
})

test('people are found by name, username and address, not by the state of their account', async () => {
  const { screen } = await visit('/dashboard/users')
  const [sumon, rafi] = ['Sumon Barua', 'Rafi Ahmed'].map((name) => screen.getByRole('link', { name }))
  for (const typed of ['barua', 'sumon.demo', 'sumon@demo.test']) {
    await screen.getByPlaceholder('Search users…').fill(typed)
    await expect.element(rafi).not.toBeInTheDocument()
    await expect.element(sumon).toBeVisible()
  }
  await screen.getByPlaceholder('Search users…').fill('yes')
  await expect.element(sumon).not.toBeInTheDocument()
})

test('a failed read is no missing user', async () => {
  const { screen } = await visit('/dashboard/users/detail?id=999', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/staff', status: 403 }),
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByText('User not found')).toBeVisible()
})
