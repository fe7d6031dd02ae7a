import { useQuery } from '@tanstack/react-query'
import { Gift } from 'lucide-react'
import { api } from '@/lib/api'
import { useUrlSearch } from '../url-search'

interface ReferralOffer {
  valid: boolean
  referrer_name: string | null
  bonus_trial_days: number
  referee_percent: number
}

const useReferralOffer = (code: string | null) =>
  useQuery({
    queryKey: ['referral-offer', code],
    queryFn: () => api<{ data: ReferralOffer }>(`/v1/public/referral-offer?code=${encodeURIComponent(code ?? '')}`),
    enabled: Boolean(code),
  })

const LONGEST = 16

/** The code of whoever recommended the platform, from the link that led here. */
export function useReferralCode() {
  const code = new URLSearchParams(useUrlSearch() ?? '').get('ref')
  return code?.trim().toUpperCase().slice(0, LONGEST) || undefined
}

/** What the code brings, in a sentence. */
export function describeOffer(code: string, offer: ReferralOffer) {
  const { referrer_name, bonus_trial_days, referee_percent } = offer
  const opening = referrer_name ? `${referrer_name} invited you` : `Referral code ${code} applied`
  const benefits = [
    bonus_trial_days > 0 && `${bonus_trial_days} extra free days`,
    referee_percent > 0 && `${referee_percent}% of your first bill back`,
  ].filter(Boolean)
  return benefits.length ? `${opening} — you'll get ${benefits.join(' and ')}.` : opening
}

export function ReferralBanner({ code }: { code: string | undefined }) {
  const offer = useReferralOffer(code ?? null).data?.data
  if (!code || !offer?.valid) return null
  return (
    <p className="flex gap-2 rounded-control bg-success-soft px-3 py-2 text-table text-success-strong">
      <Gift aria-hidden className="mt-px size-4 shrink-0" />
      {describeOffer(code, offer)}
    </p>
  )
}
