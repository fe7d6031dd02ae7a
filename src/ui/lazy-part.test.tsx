import { Suspense } from 'react'
import { expect, test, vi } from 'vitest'
import { render } from 'vitest-browser-react'
import { browser } from '@/lib/browser'
import { lazyPart } from './lazy-part'

test('code that could not be fetched is fetched again when asked, and at the next visit', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const reload = vi.spyOn(browser, 'reload').mockReturnValue()
  const load = vi.fn().mockRejectedValue(new TypeError('Failed to fetch'))
  const Part = lazyPart<{ name: string }>(load)
  const part = (
    <Suspense>
      <Part name="Orders" />
    </Suspense>
  )
  const first = await render(part)
  await first.getByRole('button', { name: 'Try again' }).click()
  await expect.poll(() => load).toHaveBeenCalledTimes(2)
  await first.getByRole('button', { name: 'Reload page' }).click()
  expect(reload).toHaveBeenCalledOnce()
  await first.unmount()

  load.mockResolvedValue({ default: ({ name }: { name: string }) => <h1>{name}</h1> })
  const second = await render(part)
  await expect.element(second.getByRole('heading', { name: 'Orders' })).toBeVisible()
  vi.restoreAllMocks()
})

test('a page that could not be opened comes by itself once the line is back', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const load = vi.fn().mockRejectedValueOnce(new TypeError('Failed to fetch'))
  load.mockResolvedValue({ default: () => <h1>Orders</h1> })
  const Part = lazyPart(load)
  const screen = await render(
    <Suspense>
      <Part />
    </Suspense>,
  )
  await expect.element(screen.getByText('This page could not be loaded')).toBeVisible()
  window.dispatchEvent(new Event('online'))
  await expect.element(screen.getByRole('heading', { name: 'Orders' })).toBeVisible()
  vi.restoreAllMocks()
})
