import type { FraudOverview } from '@/data/fraud/fraud'
import type { BadgeVariant } from '@/ui/base/badge'

/** A part of the scale from 0 to 100, its ends included. */
export interface TrustBand {
  key: keyof FraudOverview['distribution']
  label: string
  min: number
  max: number
  variant: BadgeVariant
  /** What its share is filled with. */
  bar: string
}

/** From here on trust is high, unless the shop asks for even more. */
const HIGH = 90
export const DEFAULT_THRESHOLD = 70

/** How the score from which a shop trusts its buyers splits the scale. Bands without a score are left out. */
export function trustBands(threshold = DEFAULT_THRESHOLD): TrustBand[] {
  const trusted = Math.min(100, Math.max(0, Math.round(threshold)))
  const high = Math.max(HIGH, trusted)
  const bands: TrustBand[] = [
    { key: 'high', label: 'High trust', min: high, max: 100, variant: 'success', bar: 'bg-success' },
    { key: 'medium', label: 'Medium trust', min: trusted, max: high - 1, variant: 'warning', bar: 'bg-warning' },
    { key: 'low', label: 'Low trust', min: 0, max: trusted - 1, variant: 'destructive', bar: 'bg-destructive' },
  ]
  return bands.filter(({ min, max }) => max >= min)
}

export function trustBandFor(score: number, threshold?: number) {
  const bands = trustBands(threshold)
  return bands.find(({ min }) => min <= score) ?? bands[bands.length - 1]
}
