import type { HealthMetric } from '@/data/insights/reports-figures'
import type { PartRead } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { Figure, FigureSection, figureClass } from './figure-section'
import { LabelWithHelp } from './label-with-help'

export interface HealthSpec {
  key: string
  label: string
  help: string
}

interface HealthGridProps {
  title: string
  hint?: string
  specs: HealthSpec[]
  health: Partial<Record<string, HealthMetric>> | undefined
  read?: PartRead
  isLoading?: boolean
}

const NO_DATA = { color: 'text-muted-text', word: 'No data' }
const TONES: Record<string, typeof NO_DATA> = {
  good: { color: 'text-success', word: 'Healthy' },
  watch: { color: 'text-warning', word: 'Watch' },
  risk: { color: 'text-destructive', word: 'Needs attention' },
}

/** Ratios that the server has graded. */
export const HealthGrid = ({ title, hint, specs, health, read, isLoading = read?.isPending }: HealthGridProps) => (
  <FigureSection
    title={title}
    hint={hint}
    read={health ? undefined : read}
    className="tiles-2 @2xl:tiles-3 @4xl:tiles-6"
  >
    {specs.map(({ key, label, help }) => {
      const metric = isLoading ? undefined : health?.[key]
      const { color, word } = TONES[metric?.tone ?? ''] ?? NO_DATA
      const fullHelp = metric?.basis ? `${help}\n\n${metric.basis}.` : help
      return (
        <Figure key={key} label={<LabelWithHelp label={label} help={fullHelp} />}>
          {metric ? (
            <p className={cn(figureClass, color)}>{healthValue(metric)}</p>
          ) : (
            <Skeleton className="my-0.5 h-5 w-16" />
          )}
          <p className={cn('flex items-center gap-1.5 text-small', color)}>
            <span aria-hidden className="size-2 rounded-full bg-current" />
            {metric ? word : '—'}
          </p>
        </Figure>
      )
    })}
  </FigureSection>
)

function healthValue({ value, unit }: HealthMetric) {
  if (value === null) return '—'
  if (unit === 'percent') return `${value}%`
  if (unit === 'days') return `${Math.round(value)}d`
  return unit === 'times' ? `${value}×` : String(value)
}
