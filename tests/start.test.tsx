import { settings } from 'platform/records/settings'
import { expect, test } from 'vitest'
import { visit } from './visit'

test('the demo shop opens', async () => {
  const { screen, platform } = await visit('/dashboard')
  await expect.element(screen.getByRole('heading', { name: 'Nishat Fashion House' })).toBeVisible()
  expect(platform.requests).toContainEqual({ call: 'GET /v1/auth/me' })
})

test('a page opened directly shows every amount in the shop’s currency, however late its settings arrive', async () => {
  let letGo = () => {}
  const { screen } = await visit('/dashboard/orders/detail?id=192', {
    before: ({ world, switches }) => {
      Object.assign(settings([...world.shops.values()][0]), { currency: 'USD' })
      letGo = switches.hold({ on: 'GET /v1/settings' })
    },
  })
  await expect.element(screen.getByRole('main')).toHaveTextContent(/৳/)
  letGo()
  await expect.element(screen.getByRole('main')).not.toHaveTextContent(/৳/)
})
