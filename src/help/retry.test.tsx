import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { page } from 'vitest/browser'
import { loadHelpContent } from '@/ui/loaders'

vi.mock('@/ui/loaders', { spy: true })

test('help that could not be fetched is fetched again when asked', async () => {
  const failure = new TypeError('Failed to fetch')
  for (let attempt = 0; attempt < 3; attempt++) vi.mocked(loadHelpContent).mockRejectedValueOnce(failure)
  await visit('/dashboard/help?topic=assistant.basics')
  await expect.element(page.getByRole('heading', { name: "Couldn't load help content" })).toBeVisible()
  await page.getByRole('button', { name: 'Retry' }).click()
  await expect.element(page.getByRole('heading', { name: 'Let the assistant do the typing' })).toBeVisible()
})
