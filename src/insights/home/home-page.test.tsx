import { visit } from 'tests/visit'
import { expect, test } from 'vitest'
import { page, userEvent } from 'vitest/browser'
import { toDay } from '@/ui/date/days'
import { posterPdf } from './storefront/poster-files'

const HOME = 'GET /v1/reports/dashboard'
const tile = (name: string) => page.getByRole('link', { name: new RegExp(`^${name}`) })

test('the figures stand, and lead to the orders that they count', async () => {
  const { address } = await visit('/dashboard')
  await expect.element(tile('Pending Orders')).toHaveTextContent(/Pending Orders\d+Processing: \d+/)
  const [, count] = /Orders(\d+)Processing/.exec(tile('Pending Orders').element().textContent ?? '') ?? []
  await tile('Pending Orders').click()
  await expect.poll(address).toBe('/dashboard/orders?status=pending')
  await expect.element(page.getByRole('button', { name: `Pending ${count}` })).toBeVisible()
})

test('a cashier has a page of his own, without zeros or complaints', async () => {
  await visit('/dashboard', { as: 'rafi.demo' })
  await expect.element(page.getByText('Storefront URL')).toBeVisible()
  await expect.element(page.getByText('Gross profit')).not.toBeInTheDocument()
  await expect.element(page.getByRole('img', { name: /orders by status/ })).toBeVisible()
  for (const missing of ['Orders Today', 'Recent Orders', 'Low Stock Alert', 'Try again']) {
    await expect.element(page.getByText(missing)).not.toBeInTheDocument()
  }
})

test('who keeps the stock sees what runs low, without a way to reports that he may not open', async () => {
  await visit('/dashboard', { as: 'jahid.demo' })
  await expect.element(page.getByText('Low Stock Alert')).toBeVisible()
  await expect.element(page.getByText('Out', { exact: true }).first()).toBeVisible()
  await expect.element(page.getByRole('link', { name: /^View all/ })).not.toBeInTheDocument()
})

test('a manager without the books sees how the shop sells, and not what it earns', async () => {
  await visit('/dashboard', {
    as: 'sumon@demo.test',
    before: ({ world }) => {
      for (const shop of world.shops.values())
        for (const member of shop.members.all()) member.denied = ['accounting.view']
    },
  })
  await expect.element(tile('Awaiting Approval')).toHaveTextContent(/\d/)
  await expect.element(tile('Net P&L')).not.toBeInTheDocument()
})

test('what could not be read never looks like an empty shop', async () => {
  const { platform } = await visit('/dashboard', {
    before: ({ switches }) => {
      switches.fail({ on: HOME, status: 422 })
      switches.fail({ on: 'GET /v1/reports/inventory-low-stock', status: 422 })
    },
  })
  await expect.element(page.getByText('These figures could not be loaded')).toBeVisible()
  await expect.element(page.getByText('Low stock alert could not be loaded')).toBeVisible()
  await expect.element(page.getByText('No orders yet')).not.toBeInTheDocument()
  await page.getByRole('button', { name: 'Try again' }).first().click()
  await expect.element(tile('Pending Orders')).toHaveTextContent(/Orders\d+/)
  expect(platform.requests.filter(({ call }) => call === HOME)).toHaveLength(2)
})

test('another range of days shows nothing of the one before, also where one failed in between', async () => {
  const { platform } = await visit('/dashboard')
  const points = () => page.getByTitle(/: ৳.* orders$/).elements().length
  await expect.poll(points).toBe(13)
  platform.switches.fail({ on: 'GET /v1/reports/sales-trends', status: 422 })
  await page.getByRole('button', { name: '1W' }).click()
  await expect.element(page.getByText('Performance insights could not be loaded')).toBeVisible()
  const letGo = platform.switches.hold({ on: 'GET /v1/reports/sales-trends' })
  await page.getByRole('button', { name: '15D' }).click()
  await expect.element(page.getByText('Performance insights could not be loaded')).not.toBeInTheDocument()
  expect(points()).toBe(0)
  letGo()
  await expect.poll(points).toBe(16)
  const asked = platform.requests.findLast(({ call }) => call.includes('group_by=day'))
  expect(asked?.call).toMatch(new RegExp(`sales-trends\\?group_by=day&from=[\\d-]+&to=${toDay(new Date())}$`))
})

test('the checklist of a new shop folds for this shop alone', async () => {
  await visit('/dashboard', {
    store: 2,
    before: ({ world }) => {
      const shop = [...world.shops.values()][1]
      Object.assign(shop.value('onboarding', Object), { setup_done_at: shop.stamp(), tour_done_at: shop.stamp() })
    },
  })
  await expect.element(page.getByText('1/3 done')).toBeVisible()
  const storeId = localStorage.getItem('store_id')
  await page.getByRole('button', { name: 'Collapse', exact: true }).first().click()
  await expect.element(page.getByText('Add your first product')).not.toBeInTheDocument()
  expect(localStorage.getItem(`onboarding-collapsed:${storeId}`)).toBe('1')
  await page.getByRole('button', { name: 'Show checklist' }).click()
  await expect.element(page.getByText('Add your first product')).toBeVisible()
})

test('the poster is one page of 400 by 520 points, and prints in place of the page', async () => {
  await visit('/dashboard')
  await expect.poll(() => document.querySelector('[data-print]')?.textContent).toContain('Nishat Fashion House')
  await page.getByRole('button', { name: 'Print QR' }).click()
  const dialog = page.getByRole('dialog', { name: 'Print QR Code' })
  const code = dialog.getByRole('img', { name: /^QR code/ })
  await expect.element(code).toBeVisible()
  const file = await posterPdf({ code: code.element() as unknown as SVGSVGElement, name: 'Rose Garden', address: '' })
  expect(await file.text()).toMatch(/\/MediaBox \[0 0 400\.? 520\.?\]/)
  await userEvent.keyboard('{Escape}')
  await expect.element(dialog).not.toBeInTheDocument()
})
