import { roles } from 'platform/core/rights'
import type { Platform } from 'platform/platform'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { applyFormatConfig } from '@/ui/format'

const roleIn = ({ world }: Platform, key: string) => {
  const shop = world.shops.get(1)
  const role = shop && roles(shop).first((one) => one.key === key)
  if (!role) throw new Error(`There is no role ${key}`)
  return role
}

test('a role is made from some modules, and its name must fit', async () => {
  const { screen, platform, address } = await visit('/dashboard/roles/create')
  const create = screen.getByRole('button', { name: 'Create role' }).first()
  await screen.getByLabelText('Role name').fill(' P ')
  await expect.element(screen.getByText('Use 2–50 characters.')).toBeVisible()
  await expect.element(create).toBeDisabled()
  await screen.getByLabelText('Role name').fill(' Packer ')

  await screen.getByLabelText('Modules').click()
  await screen.getByRole('option', { name: 'Delivery' }).click()
  await screen.getByRole('option', { name: 'Reports' }).click()
  await screen.getByRole('heading', { name: 'New role' }).click({ force: true })
  await screen.getByRole('checkbox', { name: 'Shipments: Select all' }).click()
  await screen.getByRole('checkbox', { name: 'Reports: Select all' }).first().click()
  await screen.getByTitle('delivery.delete').click()
  await screen.getByRole('button', { name: 'Remove Reports' }).click()
  await create.click()

  await expect.poll(address).toBe('/dashboard/roles')
  await expect.element(screen.getByText('Role created — now choose its permissions.')).toBeVisible()
  expect(roleIn(platform, 'packer')).toMatchObject({
    label: 'Packer',
    permissions: ['delivery.view', 'delivery.create', 'delivery.update'],
  })
})

test('a role page that opens again shows what a colleague has changed, and keeps it', async () => {
  const { screen, platform, address } = await visit('/dashboard/roles')
  const role = roleIn(platform, 'warehouse_supervisor')
  await expect.element(screen.getByRole('link', { name: 'Edit' })).toBeVisible()
  role.permissions = ['catalog.view']
  await screen.getByRole('link', { name: 'Edit' }).click()

  const save = screen.getByRole('button', { name: 'Save permissions' }).first()
  await expect.element(screen.getByText('1 / 8 granted')).toBeVisible()
  await expect.element(save).toBeDisabled()
  await screen.getByLabelText('Role name').fill('Store keeper')
  await save.click()
  await expect.poll(address).toBe('/dashboard/roles')
  expect(role).toMatchObject({ label: 'Store keeper', permissions: ['catalog.view'] })
})

test('a refused name stands under its field, and nothing typed is lost', async () => {
  const { screen } = await visit('/dashboard/roles/edit?role=warehouse_supervisor')
  await screen.getByLabelText('Role name').fill('Manager')
  await screen.getByRole('button', { name: 'Save permissions' }).first().click()
  await expect.element(screen.getByRole('alert').getByText('Another role already has this name.').first()).toBeVisible()
  await expect.element(screen.getByLabelText('Role name')).toHaveValue('Manager')
})

test.each([
  ['cashier', 'System roles cannot be edited.'],
  ['nobody', 'Role not found.'],
])('there is no form for the role "%s"', async (key, reason) => {
  const { screen } = await visit(`/dashboard/roles/edit?role=${key}`)
  await expect.element(screen.getByText(reason)).toBeVisible()
})

test('a role that people hold is switched off after a question, and cannot be deleted', async () => {
  const { screen, platform } = await visit('/dashboard/roles')
  const row = screen.getByRole('row', { name: /Warehouse Supervisor/ })
  await expect.element(row.getByRole('button', { name: 'Delete' })).toBeDisabled()
  await row.getByRole('switch', { name: 'Disabled' }).click()
  await expect.element(screen.getByText(/^1 user still has this role/)).toBeVisible()
  expect(roleIn(platform, 'warehouse_supervisor').is_active).toBe(true)
  await screen.getByRole('button', { name: 'Turn off' }).click()
  await expect.element(row.getByText('Still held')).toBeVisible()
  expect(roleIn(platform, 'warehouse_supervisor').is_active).toBe(false)
})

test('a failed read says so, and the page speaks the language in force', async () => {
  const { screen } = await visit('/dashboard/roles', {
    before: ({ switches }) => switches.fail({ on: 'GET /v1/staff/roles', status: 403 }),
  })
  await screen.getByRole('button', { name: 'Try again' }).click()
  await expect.element(screen.getByText('Warehouse Supervisor')).toBeVisible()
  applyFormatConfig({ locale: 'bn-BD' })
  await expect.element(screen.getByRole('heading', { name: 'ভূমিকা ও অনুমতি' })).toBeVisible()
})
