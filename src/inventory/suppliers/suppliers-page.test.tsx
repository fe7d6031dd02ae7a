import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import type { Paged } from '@/data/query'
import type { Supplier } from '@/data/suppliers'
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
