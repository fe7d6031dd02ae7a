import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

const LIST = '/dashboard/inventory/warehouses'

test('a new warehouse can become the default, and an empty one is deleted from its own page', async () => {
  const { address } = await visit(LIST)
  await page.getByRole('button', { name: 'New warehouse' }).click()
  const form = page.getByRole('dialog', { name: 'New warehouse' })
  await form.getByRole('button', { name: 'Create warehouse' }).click()
  await expect.element(form.getByText('Required').first()).toBeVisible()
  await form.getByLabelText(/^Name/).fill('Uttara corner')
  await form.getByLabelText(/^Code/).fill('UTT')
  await form.getByRole('button', { name: 'Create warehouse' }).click()
  await expect.element(form).not.toBeInTheDocument()

  await page.getByRole('button', { name: 'More actions for Mirpur depot' }).click()
  await page.getByRole('menuitem', { name: 'Set as default' }).click()
  await page.getByRole('button', { name: 'Set default' }).click()
  await expect.element(page.getByText('Mirpur depot is now the default warehouse')).toBeVisible()

  await page.getByRole('link', { name: 'Uttara corner' }).click()
  // The list has a menu of the same name.
  await expect.element(page.getByRole('heading', { name: 'Uttara corner' })).toBeVisible()
  await page.getByRole('button', { name: 'More actions for Uttara corner' }).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  await page.getByRole('button', { name: 'Delete', exact: true }).click()
  await expect.poll(address).toBe(LIST)
  await expect.element(page.getByRole('link', { name: 'Mirpur depot' })).toBeVisible()
  await expect.element(page.getByRole('link', { name: 'Uttara corner' })).not.toBeInTheDocument()
})

test.each(['?id=99', '?id=x', ''])('the address "%s" names no warehouse', async (query) => {
  await visit(`${LIST}/detail${query}`)
  await expect.element(page.getByText('Warehouse not found')).toBeVisible()
})

test('who may only look at warehouses is offered nothing that would be refused', async () => {
  await visit(LIST, { as: 'shirin.demo' })
  await page.getByRole('button', { name: 'More actions for Mirpur depot' }).click()
  const items = page.getByRole('menuitem')
  await expect.element(items.first()).toBeVisible()
  expect(items.elements().map((item) => item.textContent)).toEqual(['Full details'])
})
