import type { HealthMetric } from '@/data/insights/reports-figures'

/** Grades a figure by the two values at which it is still good, and still passes. */
export function metric(value: number | null, unit: HealthMetric['unit'], good: number, fair: number): HealthMetric {
  if (value === null) return { value, unit, tone: 'unknown' }
  const reaches = (mark: number) => (good > fair ? value >= mark : value <= mark)
  return { value, unit, tone: reaches(good) ? 'good' : reaches(fair) ? 'watch' : 'risk' }
}
