import { roles } from 'platform/core/rights'
import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page } from 'vitest/browser'
import { navigate } from '@/lib/navigation'
import { applyFormatConfig } from '@/ui/format'

const panel = () => page.getByRole('dialog', { name: 'Help' })
const openHelp = () => page.getByRole('button', { name: 'Help', exact: true }).click()
const titles = () =>
  panel()
    .getByRole('listitem')
    .elements()
    .map((entry) => entry.querySelector('span')?.textContent)

test('the panel offers what belongs to the page, and hands a question to the assistant', async () => {
  await visit('/dashboard/orders/detail?id=194')
  await openHelp()
  await expect
    .poll(titles)
    .toEqual(['Take an order', 'Follow an order to the door', 'A customer brings something back', 'Your first day'])

  await panel()
    .getByRole('button', { name: /^Take an order/ })
    .click()
  await expect.element(panel().getByRole('heading', { name: 'Take an order' })).toBeVisible()
  await panel().getByRole('button', { name: 'Back' }).click()
  await panel()
    .getByRole('button', { name: /^Take an order/ })
    .click()

  // Another page has other help. The panel stays.
  navigate('/dashboard')
  await expect.element(panel().getByRole('heading', { name: 'Your first day' })).toBeVisible()
  await expect.element(panel().getByRole('button', { name: 'Back' })).not.toBeInTheDocument()

  applyFormatConfig({ locale: 'bn-BD' })
  await panel().getByRole('button', { name: 'Ask the assistant' }).click()
  const question = page.getByRole('textbox', { name: 'Your question' })
  await expect.element(question).toHaveValue('আমি "আপনার প্রথম দিন" নিয়ে সাহায্য চাই।')
  await expect.element(question).toHaveFocus()
  await expect.element(panel()).not.toBeInTheDocument()
})

test('the Help Center finds articles in both languages, and leads from one to the next', async () => {
  const { screen, address } = await visit('/dashboard/help')
  const groups = () =>
    screen
      .getByRole('main')
      .getByRole('heading', { level: 2 })
      .elements()
      .map((heading) => heading.textContent)
  await expect.poll(groups).toHaveLength(10)
  const search = screen.getByRole('searchbox')
  await search.fill(' কুরিয়ার ')
  await expect.poll(groups).toEqual(['Sales', 'Delivery'])
  await search.fill('zzz')
  await expect.element(screen.getByText('Nothing matches "zzz". Try a different word.')).toBeVisible()

  await search.fill('kuriar')
  await screen.getByRole('link', { name: 'Connect your courier' }).click()
  await expect.element(screen.getByRole('link', { name: 'Start the guided tour' })).toBeVisible()
  await screen.getByRole('link', { name: 'Let parcels book themselves' }).click()
  await expect.element(screen.getByRole('heading', { name: 'Let parcels book themselves' })).toBeVisible()
  expect(address()).toBe('/dashboard/help?topic=delivery.automation')
  await screen.getByRole('link', { name: 'Back to Help Center' }).click()
  await expect.element(search).toHaveValue('')
})

test('what a role may not do is not explained to it', async () => {
  const { screen } = await visit('/dashboard/help?topic=products.create', {
    as: 'rafi.demo',
    before: ({ world }) => {
      const [shop] = world.shops.values()
      const role = roles(shop).first((one) => one.key === 'cashier')
      if (role) role.permissions = ['catalog.products.view']
    },
  })
  await expect.element(screen.getByText('Article not found')).toBeVisible()
})
