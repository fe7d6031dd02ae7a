/*
 * Checks the referral rules against a running platform: the free days, the shares of a bill, and
 * how codes outlive a change of name.
 */
import { platformClient } from 'tests/platform-client'
import { expect, test } from 'vitest'
import { currentPlan } from '../engines/billing/plans'
import { wallet } from '../engines/billing/wallet'
import { settings } from '../records/settings'
import { joinByReferral } from './referrals'
import { createStore } from './stores'

test('a shop that came by a link begins with free days, and its bills bring credit for half a year', async () => {
  const { world, shop, send } = platformClient({ store: 2 })
  const referrer = world.shopsOf(world.users.all()[0])[0]
  const earned = wallet(referrer).balance
  joinByReferral(shop, 'demo')
  const freeUntil = Date.parse(currentPlan(shop)?.ends_at ?? '')
  // A precision of -4 allows a difference of less than five seconds.
  expect(freeUntil - world.clock.now().getTime()).toBeCloseTo(7 * 86_400_000, -4)

  wallet(shop).balance = 1000
  const pay = async () => {
    expect(await send('POST /v1/billing/checkout/wallet', { plan_id: 2 })).toMatchObject({ status: 200 })
    return [wallet(shop).balance, wallet(referrer).balance - earned]
  }
  // The plan costs 350. The shop pays it and gets 10 percent back, 1000 - 350 + 35 = 685, while
  // the referrer earns 15 percent, 52.5.
  expect(await pay()).toEqual([685, 52.5])
  world.clock.advance(30 * 86_400_000)
  // The second bill brings the shop nothing back, 685 - 350 = 335.
  expect(await pay()).toEqual([335, 105])
  // Together 190 days, longer than any six months, so the last bill earns nobody anything.
  world.clock.advance(160 * 86_400_000)
  wallet(shop).balance = 350
  expect(await pay()).toEqual([0, 105])
})

test('a link stays good when its shop is renamed, and pays no other shop of that name', async () => {
  const { world, shop, send } = platformClient()
  const referrerBy = async (code: string) =>
    (await send(`GET /v1/public/referral-offer?code=${code}`)).data.referrer_name
  const codeNow = async () => new URL((await send('GET /v1/billing/referrals')).data.link).searchParams.get('ref') ?? ''
  const [first, second] = [await codeNow(), [...world.shops.values()][1]]
  await send('PUT /v1/settings', { slug: 'nishat-fashion-house' })
  Object.assign(settings(second), { name: 'Late comer', slug: first })
  const opened = createStore(world, world.users.all()[0], 'Nishat Fashion Hub')
  expect(await codeNow()).toBe(first)
  expect(await referrerBy(first.toUpperCase())).toBe(settings(shop).name)
  // The renamed slug cut to twelve letters would give this code too, but that shop kept its first
  // one.
  expect(await referrerBy('nishat-fashi')).toBe(settings(opened).name)
})
