import { customers } from 'platform/records/customers'
import { leaveOut } from 'tests/lesser-server'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import type { CustomerLabel } from '@/data/customers/customer-labels'
import type { Customer } from '@/data/customers/customers'
import type { List, One } from '@/data/query'
import { get } from '@/lib/api'

const press = (name: string | RegExp) =>
  page
    .getByRole('button', { name, exact: typeof name === 'string' })
    .first()
    .click()
const message = (text: string) => expect.element(page.getByText(text, { exact: true }).first()).toBeVisible()

test('a new customer wears a label that was made on the way, and brings an old debt along', async () => {
  const { platform } = await visit('/dashboard/customers')
  await press('New customer')
  await page.getByRole('textbox', { name: /^Name/ }).fill('Shirin Akter')
  await page.getByLabelText('Labels').click()
  await press('Create new label')
  const label = page.getByRole('dialog', { name: 'New customer label' })
  await label.getByRole('textbox', { name: /^Name/ }).fill('Eid buyers')
  await label.getByRole('button', { name: 'Save label' }).click()
  await message('1 selected')
  await page.getByLabelText('Opening balance').fill('1250.5')
  await press('Save customer')
  await message('Customer created')
  const sent = platform.requests.findLast(({ call }) => call === 'POST /v1/customers')
  const { data: labels } = await get<List<CustomerLabel>>('/v1/customer-labels')
  const made = labels.find(({ name }) => name === 'Eid buyers')
  expect(sent?.body).toMatchObject({ name: 'Shirin Akter', label_ids: [made?.id], credit_limit: null })
  const { data: known } = await get<List<Customer>>('/v1/customers')
  expect(known[0].outstanding_balance).toBe('1250.50')
})

test.each([
  [[], false],
  [['known_permissions'], true],
  [['known_permissions', 'opening_balance'], false],
])('a cashier of a server that leaves out %j may enter old debts: %s', async (unknown, may) => {
  await visit('/dashboard/customers/bulk', { as: 'rafi.demo', before: (platform) => leaveOut(platform, ...unknown) })
  await expect.element(page.getByLabelText('First name').first()).toBeVisible()
  expect(page.getByLabelText('Opening balance').elements().length > 0).toBe(may)
})

test('a phone number that came with a list holds up no other correction, and stays', async () => {
  const phone = '01711223344 / 01811223344'
  const { world } = (
    await visit('/dashboard/customers/detail?id=1', {
      before: ({ world }) => {
        const [shop] = world.shops.values()
        customers(shop).find(1).phone = phone
      },
    })
  ).platform
  await press('Edit')
  const sheet = page.getByRole('dialog', { name: 'Edit customer' })
  await sheet.getByRole('textbox', { name: /^Name/ }).fill('Nusrat Jahan Mim')
  await press('Save changes')
  await message('Customer updated')
  const [shop] = world.shops.values()
  expect(customers(shop).find(1)).toMatchObject({ name: 'Nusrat Jahan Mim', phone })
})

test('a customer saved untouched sends back what was stored, and an address keeps its place', async () => {
  const { platform } = await visit('/dashboard/customers/detail?id=1')
  const stored = (await get<One<Customer>>('/v1/customers/1')).data
  const [address] = stored.addresses
  await press('Edit')
  const sheet = page.getByRole('dialog', { name: 'Edit customer' })
  await sheet.getByRole('button', { name: 'Edit', exact: true }).first().click()
  await sheet.getByLabelText('Address', { exact: true }).fill('House 9')
  await press('Save changes')
  await message('Save the address first, or cancel it')
  await sheet.getByRole('button', { name: 'Save', exact: true }).click()
  await message('Address saved')
  await press('Save changes')
  await message('Customer updated')
  const bodies = platform.requests.filter(({ call }) => call.startsWith('PUT')).map(({ body }) => body)
  const { location_id, district, area, postal_code, is_default } = address
  expect(bodies).toEqual([
    { location_id, district, area, postal_code, is_default, line1: 'House 9' },
    {
      first_name: stored.name,
      name: stored.name,
      email: stored.email,
      phone: stored.phone,
      credit_limit: stored.credit_limit && Number(stored.credit_limit),
      opening_balance: null,
      label_ids: stored.labels.map(({ id }) => id),
    },
  ])
})

test.each([
  ['0', 'Enter a discount greater than 0'],
  ['100.5', 'A percentage cannot exceed 100'],
])('a discount of %s percent is refused', async (value, words) => {
  await visit('/dashboard/customers/labels')
  await press('New label')
  await page.getByRole('textbox', { name: /^Name/ }).fill('Regulars')
  await page.getByLabelText('Default discount').click()
  await page.getByRole('option', { name: 'Percentage off' }).click()
  await page.getByLabelText('Percentage (%)').fill(value)
  await press('Save label')
  await message(words)
})

test('what is typed into a note or an address stays while another one is deleted or saved', async () => {
  const { platform } = await visit('/dashboard/customers/detail?id=1')
  for (const text of ['Calls back on Friday', 'Wants the blue one']) {
    await page.getByLabelText('New note').fill(text)
    await press('Add note')
    await message(text)
  }
  await press('Edit note')
  const note = page.getByLabelText('Note', { exact: true })
  await note.fill('Wants the green one')
  await press('Delete note')
  await page.getByRole('button', { name: 'Delete', exact: true }).last().click()
  await message('Note deleted')
  await expect.element(note).toHaveValue('Wants the green one')

  await press('Edit')
  const sheet = page.getByRole('dialog', { name: 'Edit customer' })
  await sheet.getByRole('button', { name: 'Edit', exact: true }).first().click()
  const [{ id }] = (await get<One<Customer>>('/v1/customers/1')).data.addresses
  const letGo = platform.switches.hold({ on: `PUT /v1/customers/1/addresses/${id}` })
  await sheet.getByRole('button', { name: 'Save', exact: true }).click()
  await sheet.getByRole('button', { name: 'Add address' }).click()
  letGo()
  await message('Address saved')
  await expect.element(sheet.getByLabelText('Address', { exact: true })).toBeVisible()
})
