import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { history, navigate } from '@/lib/navigation'

test('"Back" closes what is open first, and asks about what was typed there', async () => {
  const { screen, address } = await visit('/dashboard/customers', { phone: true })
  navigate('/dashboard/brands')
  await screen.getByRole('button', { name: 'New brand' }).click()
  const name = screen.getByRole('textbox', { name: 'Name' })
  await name.fill('Aarong')
  history.back()
  await expect.element(screen.getByRole('alertdialog')).toBeVisible()
  await screen.getByRole('button', { name: 'Discard' }).click()
  await expect.element(name).not.toBeInTheDocument()
  expect(address()).toBe('/dashboard/brands')
  history.back()
  await expect.poll(address).toBe('/dashboard/customers')
})
