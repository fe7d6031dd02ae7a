import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { readRecentSearches, rememberSearch } from './recent-searches'

const field = () => page.getByPlaceholder('Search orders, products, customers, pages…')

async function openSearch(options: Parameters<typeof visit>[1] = {}) {
  const visited = await visit('/dashboard', options)
  await expect.element(page.getByRole('link', { name: 'Products' }).first()).toBeVisible()
  await userEvent.keyboard('{Control>}k{/Control}')
  await expect.element(field()).toHaveFocus()
  return visited
}

test.each([
  ['an order', '#ORD-10486', 'ORD-10486', /^\/dashboard\/orders\/detail\?id=\d+$/],
  ['a customer', 'fatema', 'Fatema Tuz Zohra +8801712345678', /^\/dashboard\/customers\/detail\?id=\d+$/],
  ['a page', 'movements', 'Movements', /^\/dashboard\/inventory\/movements$/],
  ['an action', 'restock', 'New purchase order', /^\/dashboard\/purchase-orders\/new$/],
])('finds %s from the keyboard alone', async (_, typed, name, opened) => {
  const { address, platform } = await openSearch()
  await userEvent.keyboard(typed)
  const row = page.getByRole('option', { name }).first()
  await expect.element(row).toBeVisible()
  // The platform isn't asked for each key.
  expect(platform.requests.filter(({ call }) => call.startsWith('GET /v1/search?')).length).toBeLessThan(typed.length)

  for (let moves = 0; row.element().getAttribute('aria-selected') !== 'true' && moves < 20; moves++) {
    await userEvent.keyboard('{ArrowDown}')
  }
  await userEvent.keyboard('{Enter}')
  await expect.poll(address).toMatch(opened)
})

test.each([
  ['Fatema Tuz Zohra', /^\/dashboard\/customers\/detail\?id=\d+$/],
  ['movements', /^\/dashboard\/inventory\/movements$/],
])('%s, sent before the answer is here, opens nothing else', async (typed, opened) => {
  const { address } = await openSearch({
    before: ({ switches }) => switches.delay({ on: 'GET /v1/search', milliseconds: 600, times: 9 }),
  })
  await userEvent.keyboard(`f{Backspace}${typed}{Enter}`)
  await expect.poll(address).toMatch(opened)
})

test('one source at a time, by Tab, and back to everything', async () => {
  await openSearch()
  await expect.element(page.getByRole('button', { name: 'Orders', exact: true })).toBeVisible()
  await userEvent.keyboard('movements{Tab}')
  await expect.element(page.getByRole('button', { name: 'Orders', pressed: true })).toBeVisible()
  await expect.element(page.getByText('No match for “movements”')).toBeVisible()
  await page.getByRole('button', { name: 'Search everything' }).click()
  await expect.element(page.getByRole('option', { name: 'Movements Operations' })).toBeVisible()
})

test('what was opened last stands first, once', async () => {
  await openSearch()
  for (const order of ['ORD-10486', 'ORD-10485', 'ORD-10486']) {
    rememberSearch({ title: order, subtitle: '', icon: '', href: `/dashboard/orders/detail?id=${order}` })
  }
  await userEvent.keyboard('{Control>}k{/Control}')
  await userEvent.keyboard('{Control>}k{/Control}')
  await expect.element(page.getByRole('option').first()).toHaveTextContent('ORD-10486')
  await expect.element(page.getByRole('option').nth(1)).toHaveTextContent('ORD-10485')
  await page.getByRole('option').nth(1).click()
  expect(readRecentSearches().map(({ title }) => title)).toEqual(['ORD-10485', 'ORD-10486'])

  await userEvent.keyboard('{Control>}k{/Control}')
  await page.getByRole('button', { name: 'Clear', exact: true }).click()
  expect(readRecentSearches()).toEqual([])
})

test('a search that failed says so, beside the pages', async () => {
  await openSearch({ before: ({ switches }) => switches.fail({ on: 'GET /v1/search', status: 403, times: 9 }) })
  await userEvent.keyboard('orders')
  await expect.element(page.getByText('Search results could not be loaded')).toBeVisible()
  await expect.element(page.getByRole('option', { name: 'Orders Overview' })).toBeVisible()
})
