/** The figures that every dashboard of the platform is made of. They are computed and graded there. */

export interface Period {
  from: string
  to: string
  days: number
  compare_from: string
  compare_to: string
}

export interface HealthMetric {
  value: number | null
  unit: 'percent' | 'days' | 'times'
  tone: 'good' | 'watch' | 'risk' | 'unknown'
  /** A sentence on how the figure came about. */
  basis?: string
}

export interface PerformanceMetric {
  value: number | string
  unit: 'count' | 'money'
  /** In percent, against the period before; null without one. */
  change: number | null
}

/** One value per label in each series. */
export interface ChartData {
  labels: string[]
  series: Record<string, number[]>
}
