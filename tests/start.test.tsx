import { expect, test } from 'vitest'
import { visit } from './visit'

test('the demo shop opens', async () => {
  const { screen, platform } = await visit('/dashboard')
  await expect.element(screen.getByRole('heading', { name: 'Nishat Fashion House' })).toBeVisible()
  expect(platform.requests).toContainEqual({ call: 'GET /v1/auth/me' })
})
