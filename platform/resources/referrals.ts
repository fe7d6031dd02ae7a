import type { ReferralSummary } from '@/data/billing'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { money, sum } from '../core/money'
import { paged } from '../core/query'
import type { Shop, World } from '../core/world'
import { settings } from './settings'

const TERMS: ReferralSummary['terms'] = {
  enabled: true,
  bonus_trial_days: 7,
  referee_percent: 10,
  percent: 15,
  scope: 'window',
  window_months: 6,
}

type Referral = ReferralSummary['referrals'][number] & { id: number }

const referrals = (shop: Shop) => shop.table<Referral>('referrals')

/** Codes are a shop's address; people type them in any case, and the sign-up form keeps 16 letters. */
const referralCode = (from: Shop | string) =>
  (typeof from === 'string' ? from : settings(from).slug).toUpperCase().slice(0, 16)

const referrerOf = (world: World, code: string | undefined) =>
  code ? [...world.shops.values()].find((shop) => referralCode(shop) === referralCode(code)) : undefined

/** A new shop that came by somebody's link stands in that shop's list from then on. */
export function joinByReferral(shop: Shop, code: string | undefined) {
  const referrer = referrerOf(shop.world, code)
  if (!referrer || referrer === shop || !TERMS.enabled) return
  const store_name = settings(shop).name
  referrals(referrer).add({ store_name, status: 'pending', joined_at: shop.stamp(), total_earned: '0.00' })
}

function referralSummary({ shop, query, request }: Call): ReferralSummary {
  const all = referrals(shop).newest()
  const { data, meta } = paged(all, query)
  return {
    link: `${new URL(request.url).origin}/register?ref=${settings(shop).slug}`,
    terms: TERMS,
    totals: {
      total: all.length,
      qualified: all.filter((one) => one.status === 'qualified').length,
      earned: money(sum(all.map((one) => one.total_earned))),
    },
    referrals: data,
    meta,
  }
}

export default define({
  open: {
    'GET /v1/public/referral-offer': ({ world, query }) => {
      const referrer = referrerOf(world, query.text('code'))
      const { bonus_trial_days, referee_percent } = TERMS
      const referrer_name = referrer ? settings(referrer).name : null
      return { data: { valid: Boolean(referrer), referrer_name, bonus_trial_days, referee_percent } }
    },
  },
  routes: {
    'GET /v1/billing/referrals': (call) => ({ data: referralSummary(call) }),
  },
  seed: (shop) => {
    const ago = (days: number) => new Date(shop.now().getTime() - days * 86_400_000).toISOString()
    for (const [store_name, status, days, total_earned] of REFERRED) {
      referrals(shop).add({ store_name, status, joined_at: ago(days), total_earned })
    }
  },
})

const REFERRED: [store: string, status: Referral['status'], daysAgo: number, earned: string][] = [
  ['Shapla Sarees', 'expired', 240, '0.00'],
  ['Rong Boutique', 'qualified', 90, '324.00'],
  ['Tiny Toys BD', 'pending', 5, '0.00'],
]
