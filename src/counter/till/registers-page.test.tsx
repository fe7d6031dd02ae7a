import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { post } from '@/lib/api'

test('a register is kept without outer blanks, and stays while its till is open', async () => {
  const { screen, platform } = await visit('/dashboard/registers', {
    before: () => post('/v1/pos/sessions', { register_id: 1, opening_float: '0' }),
  })
  await screen.getByRole('button', { name: 'New register' }).click()
  await screen.getByLabelText('Name').fill('  Fair stall 2 ')
  await screen.getByLabelText('Code').fill('  ')
  await screen.getByRole('button', { name: 'Save register' }).click()
  await expect.element(screen.getByText('Register created')).toBeVisible()
  const saved = platform.requests.find(({ call }) => call === 'POST /v1/pos/registers')
  expect(saved?.body).toMatchObject({ name: 'Fair stall 2', code: null })

  await screen.getByRole('button', { name: 'More actions for Front counter' }).click()
  await screen.getByRole('menuitem', { name: 'Remove' }).click()
  await screen.getByRole('button', { name: 'Remove', exact: true }).click()
  await expect.element(screen.getByText(/Front counter is open/)).toBeVisible()
  await expect.element(screen.getByText('Remove this register?')).toBeVisible()
})

test('a shop whose counter opens no register is told where that is changed', async () => {
  const { screen } = await visit('/dashboard/registers', { store: 2 })
  const way = screen.getByRole('link', { name: 'the settings of orders' })
  await expect.element(way).toHaveAttribute('href', '/dashboard/settings/orders')
})
