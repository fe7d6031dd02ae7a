/*
 * Pins the exact wording of the referral offer, in English for the card and in Bangla for the
 * message. The cases take one benefit away after another, down to none.
 */
import { expect, test } from 'vitest'
import type { ReferralSummary } from '@/data/billing/billing'
import { earningPeriod, refereeOffer, referralShareText } from './referral-words'

const LINK = 'https://marquelo.test/register?ref=nishat'
const terms: ReferralSummary['terms'] = {
  enabled: true,
  bonus_trial_days: 7,
  referee_percent: 10,
  percent: 15,
  scope: 'window',
  window_months: 6,
}

test.each([
  {
    more: {},
    offer: '7 extra free days and 10% of their first bill back as credit',
    asked: 'আমার লিংকে সাইন আপ করলে আপনি 7 দিন ফ্রি আর প্রথম বিলের 10% ক্রেডিট পাবেন:',
  },
  {
    more: { referee_percent: 0 },
    offer: '7 extra free days',
    asked: 'আমার লিংকে সাইন আপ করলে আপনি 7 দিন ফ্রি পাবেন:',
  },
  {
    more: { referee_percent: 0, bonus_trial_days: 0, enabled: false },
    offer: 'full access to Marquelo',
    asked: 'আমার লিংকে সাইন আপ করুন:',
  },
])('the offer reads "$offer"', ({ more, offer, asked }) => {
  // The last case also pauses the program, which changes nothing here, as the wording goes by the
  // two benefits alone.
  const now = { ...terms, ...more }
  expect(refereeOffer(now)).toBe(offer)
  // The message has three parts with blank lines between them; the greeting is dropped, leaving
  // the offer and the link.
  expect(referralShareText({ link: LINK, terms: now }).split('\n\n').slice(1)).toEqual([asked, LINK])
})

test('the referrer earns for some months, or once', () => {
  expect(earningPeriod(terms)).toBe('of every bill they pay for their first 6 months')
  // window_months is still 6 here but has no say once the scope is "first".
  expect(earningPeriod({ ...terms, scope: 'first' })).toBe('of their first bill')
})
