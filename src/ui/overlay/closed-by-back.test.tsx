import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { history, navigate } from '@/lib/navigation'

test('"Back" closes what is open first, but nothing in which somebody has typed', async () => {
  const { screen, address } = await visit('/dashboard', { phone: true })
  navigate('/dashboard/customers')
  const name = screen.getByRole('dialog').getByRole('textbox', { name: 'Name' })
  const open = () => screen.getByRole('button', { name: 'New customer' }).click()
  await open()
  await expect.element(name).toBeVisible()
  history.back()
  await expect.element(name).not.toBeInTheDocument()
  expect(address()).toBe('/dashboard/customers')

  await open()
  await name.fill('Nusrat')
  history.back()
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Cancel' }).click()
  await expect.element(name).toHaveValue('Nusrat')
})
