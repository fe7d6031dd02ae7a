import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { currentPlan } from '../engines/plans'
import { wallet } from '../engines/wallet'
import { joinByReferral } from './referrals'

test('a shop that came by a link begins with free days, and its bills bring credit for half a year', async () => {
  const { world, shop, send } = platformClient({ store: 2 })
  const referrer = world.shopsOf(world.users.all()[0])[0]
  const earned = wallet(referrer).balance
  joinByReferral(shop, 'demo')
  const freeUntil = Date.parse(currentPlan(shop)?.ends_at ?? '')
  expect(freeUntil - world.clock.now().getTime()).toBeCloseTo(7 * 86_400_000, -4)

  wallet(shop).balance = 1000
  const pay = async () => {
    expect(await send('POST /v1/billing/checkout/wallet', { plan_id: 2 })).toMatchObject({ status: 200 })
    return [wallet(shop).balance, wallet(referrer).balance - earned]
  }
  expect(await pay()).toEqual([685, 52.5])
  world.clock.advance(30 * 86_400_000)
  expect(await pay()).toEqual([335, 105])
  world.clock.advance(160 * 86_400_000)
  wallet(shop).balance = 350
  expect(await pay()).toEqual([0, 105])
})
