import type { RiskAssessment } from '@/data/fraud/fraud'
import { cn } from '@/ui/cn'
import { TrustScoreBadge } from './trust-score-badge'

/** Why a checkout has its score. */
export function AssessmentBreakdown({ assessment }: { assessment: RiskAssessment }) {
  const { breakdown: lines, trust_score, scoring_version: version } = assessment
  return (
    <section className="max-w-120 text-table whitespace-normal">
      <header className="flex items-baseline justify-between gap-3 border-b border-border-strong pb-1.5">
        <h3 className="font-semibold text-heading">Score breakdown</h3>
        {version && <span className="text-small text-muted-text">Scorecard v{version}</span>}
      </header>
      {lines.length === 0 && (
        <p className="py-1.5 text-muted-text">
          No signals were recorded for this checkout — it scored on the neutral base value.
        </p>
      )}
      <ul className="divide-y">
        {lines.map(({ code, label, points }) => (
          <li key={code} className="flex justify-between gap-3 py-1.5">
            {label}
            <Points value={points} />
          </li>
        ))}
      </ul>
      <footer className="flex items-center justify-between gap-3 border-t border-border-strong pt-1.5 font-semibold text-heading">
        <span>
          Net adjustment{' '}
          <Points value={lines.reduce((sum, { points }) => sum + points, 0)} className="ml-1" zero="text-heading" />
        </span>
        <span className="flex items-center gap-2">
          Trust score
          <TrustScoreBadge score={trust_score} />
        </span>
      </footer>
    </section>
  )
}

interface PointsProps {
  value: number
  className?: string
  /** How nothing looks. */
  zero?: string
}

const Points = ({ value, className, zero = 'text-muted-text' }: PointsProps) => (
  <span
    className={cn(
      'font-semibold tabular-nums',
      value > 0 ? 'text-success-strong' : value < 0 ? 'text-destructive-strong' : zero,
      className,
    )}
  >
    {value > 0 ? `+${value}` : value}
  </span>
)
