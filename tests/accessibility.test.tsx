import axe from 'axe-core'
import { expect, test } from 'vitest'
import { visit } from './visit'

/** What keeps somebody from using the page, each with the first element that shows it. */
async function faults() {
  const { violations } = await axe.run(document.body, { resultTypes: ['violations'] })
  return violations
    .filter(({ impact }) => impact === 'serious' || impact === 'critical')
    .map(({ id, nodes }) => `${id}: ${nodes[0].html.slice(0, 200)}`)
}

test.each([
  ['/login', 'Sign in to Marquelo', null],
  ['/register', 'Create your account', null],
  ['/dashboard/orders', 'Orders', 'owner@demo.test'],
  ['/dashboard/orders/detail?id=130', 'ORD-10484', 'owner@demo.test'],
])('everybody can use %s', async (address, heading, as) => {
  for (const phone of [false, true]) {
    const { screen } = await visit(address, { as, phone })
    await expect.element(screen.getByRole('heading', { name: heading, exact: true })).toBeVisible()
    expect(await faults()).toEqual([])
    await screen.unmount()
  }
})
