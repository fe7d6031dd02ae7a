import type { ReferralSummary } from '@/data/billing/billing'

/** What a friend is sent, ready to be read by a shopkeeper. */
export function referralShareText({ link, terms }: Pick<ReferralSummary, 'link' | 'terms'>) {
  const offer = [
    terms.bonus_trial_days > 0 && `${terms.bonus_trial_days} দিন ফ্রি`,
    terms.referee_percent > 0 && `প্রথম বিলের ${terms.referee_percent}% ক্রেডিট`,
  ].filter(Boolean)
  return [
    'Marquelo দিয়ে আপনার দোকান অনলাইনে নিন — অর্ডার, স্টক, হিসাব সব এক জায়গায়।',
    offer.length > 0 ? `আমার লিংকে সাইন আপ করলে আপনি ${offer.join(' আর ')} পাবেন:` : 'আমার লিংকে সাইন আপ করুন:',
    link,
  ].join('\n\n')
}

/** What the new shop gets. */
export const refereeOffer = ({ bonus_trial_days, referee_percent }: ReferralSummary['terms']) =>
  [
    bonus_trial_days > 0 && `${bonus_trial_days} extra free days`,
    referee_percent > 0 && `${referee_percent}% of their first bill back as credit`,
  ]
    .filter(Boolean)
    .join(' and ') || 'full access to Marquelo'

/** Of which bills the referrer gets a share. */
export const earningPeriod = ({ scope, window_months }: ReferralSummary['terms']) =>
  scope === 'window' ? `of every bill they pay for their first ${window_months} months` : 'of their first bill'
