import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { navigate } from '@/lib/navigation'

/** Whether the browser asks before it closes or loads the page. */
const browserAsks = () => !window.dispatchEvent(new Event('beforeunload', { cancelable: true }))

test('once a stored page is being left, a newer version of the next one may load without a question', async () => {
  const { screen } = await visit('/dashboard/products/new')
  await screen.getByRole('textbox', { name: 'Name' }).first().fill('Clay pot')
  await expect.poll(browserAsks).toBe(true)
  navigate('/dashboard/products', { saved: true })
  expect(browserAsks()).toBe(false)
  await expect.element(screen.getByRole('heading', { name: 'Products' })).toBeVisible()
})
