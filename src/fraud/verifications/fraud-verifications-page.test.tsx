import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'

test.each([
  { phone: false, button: 'Breakdown' },
  { phone: true, button: 'Show breakdown' },
])('a checkout says why it scored so, on a phone: $phone', async ({ phone, button }) => {
  await visit('/dashboard/fraud/verifications', { phone })
  const opener = page.getByRole('button', { name: button }).first()
  await opener.click()
  await expect.element(page.getByText('Net adjustment')).toBeVisible()
  await page.getByRole('button', { name: /breakdown/i, expanded: true }).click()
  await expect.element(page.getByText('Net adjustment')).not.toBeInTheDocument()
})
