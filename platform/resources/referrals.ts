/*
 * Runs the referral scheme between shops: each shop has a code, a new shop that signs up with one
 * gets trial days, and its bills then credit both wallets for a limited time. The referrals table
 * lies with the referrer, while the codes are shared by the whole world. joinByReferral writes the
 * row that shareBill later searches for, so a shop that joined without a valid code never causes a
 * credit.
 */
import type { ReferralSummary } from '@/data/billing/billing'
import type { Call } from '../core/call'
import { define } from '../core/module'
import { cents, money, sum } from '../core/money'
import { paged } from '../core/query'
import { unused } from '../core/slug'
import type { Shop, World } from '../core/world'
import { startTrial } from '../engines/billing/plans'
import { wallet } from '../engines/billing/wallet'
import { settings } from '../records/settings'

const TERMS: ReferralSummary['terms'] = {
  enabled: true,
  bonus_trial_days: 7,
  referee_percent: 10,
  percent: 15,
  scope: 'window',
  window_months: 6,
}

interface Referral {
  id: number
  store_name: string
  /** None for shops of the past. */
  store_id: number | null
  joined_at: string
  total_earned: string
}

const referrals = (shop: Shop) => shop.table<Referral>('referrals')

/**
 * Months are counted in UTC from the day of joining: 15 January runs out on 15 July at the same
 * time, and that very moment is already over.
 */
const isOver = ({ joined_at }: Referral, now: Date) => {
  const end = new Date(joined_at)
  end.setUTCMonth(end.getUTCMonth() + TERMS.window_months)
  return end <= now
}

/**
 * Earnings double as the sign of a first bill, which is why new rows start at 0.00.
 */
const hasPaid = ({ total_earned }: Referral) => Number(total_earned) > 0

/** Whose each code is. */
const codes = (world: World) => world.value('referral-codes', () => new Map<string, number>())

/** A shop keeps the code that it once got, whatever it is called later. The sign-up form takes 16 letters of one. */
function codeOf(shop: Shop) {
  const all = codes(shop.world)
  const own = [...all].find(([, owner]) => owner === shop.id)?.[0]
  // Cutting the slug to 12 leaves room within those 16 letters to tell a taken code apart. It is
  // stored in lower case because referrerOf looks it up that way.
  const code = own ?? unused(settings(shop).slug.toLowerCase().slice(0, 12), (text) => all.has(text))
  all.set(code, shop.id)
  return code
}

/** People type codes in any case. */
function referrerOf(world: World, code = '') {
  // Codes are given out on demand, so each shop must get its own first; otherwise the link of a
  // shop that was never asked for its code would lead nowhere.
  for (const shop of world.shops.values()) codeOf(shop)
  return world.shops.get(codes(world).get(code.trim().toLowerCase()) ?? 0)
}

/** A new shop that came by somebody's link begins with free days, and stands in that shop's list from then on. */
export function joinByReferral(shop: Shop, code: string | undefined) {
  const referrer = referrerOf(shop.world, code)
  // The new shop has just got a code as well and could name itself, hence the comparison.
  if (!referrer || referrer === shop || !TERMS.enabled) return
  const store_name = settings(shop).name
  referrals(referrer).add({ store_name, store_id: shop.id, joined_at: shop.stamp(), total_earned: '0.00' })
  startTrial(shop, TERMS.bonus_trial_days)
}

const credit = (shop: Shop, amount: number) => {
  wallet(shop).balance = cents(wallet(shop).balance + amount)
}

/** Whoever brought a shop here earns a share of what it pays; of its first bill, the shop gets a part back. */
export function shareBill(shop: Shop, bill: string) {
  for (const referrer of shop.world.shops.values()) {
    const referral = referrals(referrer).first(({ store_id }) => store_id === shop.id)
    if (!referral || isOver(referral, shop.now())) continue
    // Must run before total_earned grows, since that figure tells whether this is the first bill.
    // A first bill of 350 gives the shop 35.00 back and the referrer 52.50; the next one gives
    // only the referrer his share.
    if (!hasPaid(referral)) credit(shop, cents((Number(bill) * TERMS.referee_percent) / 100))
    const earned = cents((Number(bill) * TERMS.percent) / 100)
    credit(referrer, earned)
    referral.total_earned = money(sum([referral.total_earned, earned]))
  }
}

function referralSummary({ shop, query, request }: Call): ReferralSummary {
  const all = referrals(shop)
    .newest()
    .map((referral) => {
      const { store_name, joined_at, total_earned } = referral
      // Being over is checked first, so a referral that has earned something still ends as
      // expired. It then drops out of the qualified count, but its money stays in the earned
      // total.
      const status = isOver(referral, shop.now()) ? 'expired' : hasPaid(referral) ? 'qualified' : 'pending'
      return { store_name, status, joined_at, total_earned } as const
    })
  // Only the rows are paged; the totals below are taken from the full list.
  const { data, meta } = paged(all, query)
  return {
    link: `${new URL(request.url).origin}/register?ref=${encodeURIComponent(codeOf(shop))}`,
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
      // An unknown code is no error here: the answer says valid is false and gives no name.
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
    const ago = (days: number) => shop.stamp(-days)
    for (const [store_name, days, total_earned] of REFERRED) {
      referrals(shop).add({ store_name, store_id: null, joined_at: ago(days), total_earned })
    }
  },
})

/**
 * With the window of six months these show one of each status: 240 days is expired, 90 days with
 * earnings is qualified, and 5 days without is pending. The seed above reads this only when it
 * runs, after the module has loaded.
 */
const REFERRED: [store: string, daysAgo: number, earned: string][] = [
  ['Shapla Sarees', 240, '0.00'],
  ['Rong Boutique', 90, '324.00'],
  ['Tiny Toys BD', 5, '0.00'],
]
