import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { Supplier } from '@/data/inventory/suppliers'
import type { Paged } from '@/data/query'
import { get } from '@/lib/api'

test('a form on a line that hangs says that it waits, lets go, and counts once', async () => {
  const { screen, platform } = await visit('/dashboard/suppliers')
  const letGo = platform.switches.hold({ on: 'POST /v1/purchasing/suppliers' })
  await screen.getByRole('button', { name: 'New supplier' }).click()
  const form = screen.getByRole('dialog', { name: 'New supplier' })
  await form.getByLabelText('Name').fill('Rahman Traders')
  const save = form.getByRole('button', { name: /^(Save|Create|Add)/ })
  await save.click()
  await expect.element(form.getByText('Waiting for an answer…')).toBeVisible()
  await form.getByRole('button', { name: 'Stop waiting' }).click()
  await expect
    .element(screen.getByText('It may have been done. Send it again unchanged: it counts once.'))
    .toBeVisible()
  await expect.element(form.getByLabelText('Name')).toHaveValue('Rahman Traders')
  await save.click()
  await expect.element(form).not.toBeInTheDocument()
  letGo()
  await expect
    .poll(async () => {
      const { data } = await get<Paged<Supplier>>('/v1/purchasing/suppliers')
      return data.filter(({ name }) => name === 'Rahman Traders').length
    })
    .toBe(1)
})
