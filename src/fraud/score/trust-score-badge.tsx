import { useSettings } from '@/data/settings/settings'
import { Badge } from '@/ui/base/badge'
import { DEFAULT_THRESHOLD, trustBandFor } from './trust-bands'

/** The score from which the shop trusts its buyers. */
export const useTrustThreshold = () => useSettings().data?.data.verification_accept_threshold ?? DEFAULT_THRESHOLD

interface TrustScoreBadgeProps {
  score: number
  /** The shop's own, unless told. */
  threshold?: number
  className?: string
}

export function TrustScoreBadge({ score, threshold, className }: TrustScoreBadgeProps) {
  const own = useTrustThreshold()
  const { label, min, max, variant } = trustBandFor(score, threshold ?? own)
  return (
    <Badge variant={variant} title={`${label} (${min}–${max})`} className={className}>
      {String(score)}
    </Badge>
  )
}
