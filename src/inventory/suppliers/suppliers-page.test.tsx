import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { Supplier } from '@/data/inventory/suppliers'
import type { Paged } from '@/data/query'
import { get } from '@/lib/api'

test('a supplier saved untouched sends back what was stored', async () => {
  const { screen, platform } = await visit('/dashboard/suppliers')
  await screen
    .getByRole('button', { name: /^Edit / })
    .first()
    .click()
  await screen.getByRole('button', { name: 'Save changes' }).click()
  await expect.element(screen.getByText('Supplier updated')).toBeVisible()
  const saved = platform.requests.find(({ call }) => call.startsWith('PUT'))
  const { data } = await get<Paged<Supplier>>('/v1/purchasing/suppliers')
  const { id, opening_balance, ...stored } = data.find(({ id }) => saved?.call.endsWith(`/${id}`)) as Supplier
  expect(saved?.body).toEqual({ ...stored, opening_balance: opening_balance && Number(opening_balance) })
})

test('a new shop is told what will show here, and one press adds the first', async () => {
  const { screen } = await visit('/dashboard/suppliers', {
    store: 2,
    phone: true,
    before: ({ world }) => {
      for (const shop of world.shops.values()) shop.value('onboarding', Object).setup_done_at = shop.stamp()
    },
  })
  await expect.element(screen.getByText('No suppliers yet')).toBeVisible()
  await screen.getByRole('button', { name: 'New supplier' }).last().click()
  await expect.element(screen.getByRole('dialog', { name: 'New supplier' })).toBeVisible()
})
