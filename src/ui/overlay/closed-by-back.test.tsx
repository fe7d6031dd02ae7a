import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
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
  await expect.poll(address).toBe('/dashboard/customers')

  await open()
  await name.fill('Nusrat')
  history.back()
  const question = screen.getByRole('alertdialog')
  await question.getByRole('button', { name: 'Cancel' }).click()
  await expect.element(name).toHaveValue('Nusrat')
  await expect.element(question).not.toBeInTheDocument()
  history.back()
  await question.getByRole('button', { name: 'Discard' }).click()
  await expect.element(name).not.toBeInTheDocument()
  await expect.poll(address).toBe('/dashboard/customers')
})

test('on the first page of a tab "Back" closes a menu and a dialog, too, and the address stays', async () => {
  const { screen, address } = await visit('/dashboard/customers')
  window.history.replaceState({ ...window.history.state, __TSR_index: 0 }, '')
  expect(history.canGoBack()).toBe(false)
  for (const [button, role] of [
    ['Columns', 'menu'],
    ['New customer', 'dialog'],
  ] as const) {
    await screen.getByRole('button', { name: button }).click()
    await expect.element(screen.getByRole(role)).toBeVisible()
    expect(history.canGoBack()).toBe(true)
    history.back()
    await expect.element(screen.getByRole(role)).not.toBeInTheDocument()
    await expect.poll(address).toBe('/dashboard/customers')
  }
})

test('"Back" closes a panel over a page with unsaved work, and asks only before that is left', async () => {
  const { screen, address } = await visit('/dashboard', { phone: true })
  navigate('/dashboard/products/new')
  const name = screen.getByRole('textbox', { name: 'Name' }).first()
  await name.fill('Clay pot')
  const menu = screen.getByRole('dialog', { name: 'Menu' })
  await screen.getByRole('button', { name: 'Menu' }).click()
  await expect.element(menu).toBeVisible()
  history.back()
  await expect.element(menu).not.toBeInTheDocument()
  await expect.poll(address).toBe('/dashboard/products/new')
  const question = screen.getByRole('alertdialog')
  for (const answer of ['Cancel', 'Discard']) {
    history.back()
    await question.getByRole('button', { name: answer }).click()
    await expect.element(question).not.toBeInTheDocument()
  }
  await expect.poll(address).toBe('/dashboard')
})

test('two presses of "Back" so quick that the browser alone goes back cost neither the page nor the one before', async () => {
  const { screen, address } = await visit('/dashboard')
  navigate('/dashboard/customers')
  await screen.getByRole('button', { name: 'New customer' }).click()
  const name = screen.getByRole('dialog').getByRole('textbox', { name: 'Name' })
  await name.fill('Nusrat')
  const go = vi.spyOn(window.history, 'go')
  go.mockImplementationOnce(() => {})
  history.back()
  const question = screen.getByRole('alertdialog')
  await expect.element(question).toBeVisible()
  // Another "Back" would drop what was typed, unless the place is kept while the question stands.
  await expect.poll(address, { timeout: 3000 }).toBe('/dashboard/customers')
  history.back()
  await expect.element(question).not.toBeInTheDocument()
  await expect.element(name).toHaveValue('Nusrat')

  await name.fill('')
  go.mockImplementationOnce(() => {})
  history.back()
  await expect.element(name).not.toBeInTheDocument()
  await expect.poll(address, { timeout: 3000 }).toBe('/dashboard/customers')
  history.back()
  await expect.poll(address).toBe('/dashboard')
})

test('"Back" closes what is open after the first page of a tab was left with unsaved work', async () => {
  const { screen, address } = await visit('/dashboard/products/new')
  window.history.replaceState({ ...window.history.state, __TSR_index: 0 }, '')
  await screen.getByRole('textbox', { name: 'Name' }).first().fill('Clay pot')
  navigate('/dashboard/customers')
  await screen.getByRole('alertdialog').getByRole('button', { name: 'Discard' }).click()
  await screen.getByRole('button', { name: 'New customer' }).click()
  await expect.element(screen.getByRole('dialog')).toBeVisible()
  history.back()
  await expect.element(screen.getByRole('dialog')).not.toBeInTheDocument()
  await expect.poll(address).toBe('/dashboard/customers')
})
