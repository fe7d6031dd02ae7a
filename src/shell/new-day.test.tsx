import { visit } from 'tests/visit'
import { expect, test, vi } from 'vitest'
import { DAY } from '@/lib/time'

test('a dashboard left on "Today" over night shows the new day', async () => {
  const { screen, platform } = await visit('/dashboard/orders/dashboard')
  const today = screen.getByRole('button', { name: 'Today' })
  await today.click()
  await expect.element(screen.getByText('11 Mar 2026 – 11 Mar 2026').first()).toBeVisible()

  const now = Date.now.bind(Date)
  vi.spyOn(Date, 'now').mockImplementation(() => now() + DAY)
  document.dispatchEvent(new Event('visibilitychange'))
  await expect.element(today).toHaveAttribute('aria-pressed', 'true')
  await expect
    .poll(() => platform.requests.map(({ call }) => call))
    .toContainEqual(expect.stringContaining('from=2026-03-12&to=2026-03-12'))
})
