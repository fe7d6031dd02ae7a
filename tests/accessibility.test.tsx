import axe from 'axe-core'
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { visit } from './visit'

/** What keeps somebody from using the page in one of the themes, each with the first element that shows it. */
async function faults(theme: 'light' | 'dark' = 'light') {
  const { classList } = document.documentElement
  classList.toggle('dark', theme === 'dark')
  // The colours are the whole difference.
  const runOnly = theme === 'dark' ? ['color-contrast'] : undefined
  // What opens over a page lies outside of its regions.
  const isCovered = document.querySelector('[role=menu], [role=dialog]') !== null
  const rules = { region: { enabled: !isCovered } }
  const { violations } = await axe.run(document.body, { resultTypes: ['violations'], runOnly, rules })
  classList.remove('dark')
  return violations.map(({ id, nodes }) => `${id}: ${nodes[0].html.slice(0, 200)}`)
}

test.each([
  ['/login', 'Sign in to Marquelo', null],
  ['/register', 'Create your account', null],
  ['/dashboard', 'Dashboard', 'owner@demo.test'],
  ['/dashboard/orders', 'Orders', 'owner@demo.test'],
  ['/dashboard/orders/detail?id=192', 'ORD-10484', 'owner@demo.test'],
  ['/dashboard/products/new', 'Add New Product', 'owner@demo.test'],
  ['/dashboard/customers/bulk', 'Bulk create customers', 'owner@demo.test'],
  ['/dashboard/fraud/settings', 'Fraud Settings', 'owner@demo.test'],
  ['/dashboard/analytics/inventory/health', 'Inventory health', 'owner@demo.test'],
  ['/dashboard/storefront/customize', 'Website Layout', 'owner@demo.test'],
  ['/dashboard/pos', 'Open a register', 'owner@demo.test'],
])('everybody can use %s', async (address, heading, as) => {
  for (const phone of [false, true]) {
    const { screen } = await visit(address, { as, phone })
    await expect.element(screen.getByRole('heading', { name: heading, exact: true })).toBeVisible()
    expect(await faults()).toEqual([])
    if (as) expect(await faults('dark')).toEqual([])
    await screen.unmount()
  }
})

test.each([false, true])('everybody can use what opens over a page (phone: %s)', async (phone) => {
  const { screen } = await visit('/dashboard/orders', { phone })
  const open = async (button: string | RegExp, role: 'menu' | 'dialog' | 'listbox') => {
    await screen.getByRole('button', { name: button }).first().click()
    await expect.element(screen.getByRole(role).last()).toBeVisible()
    expect(await faults()).toEqual([])
    expect(await faults('dark')).toEqual([])
  }
  await open('Columns', 'menu')
  await userEvent.keyboard('{Escape}')
  await open('Filter', 'dialog')
  await open('Source', 'listbox')
  await userEvent.keyboard('{Escape}')
  await open('Order date', 'dialog')
})
