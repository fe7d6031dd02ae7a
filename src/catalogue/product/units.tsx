import { cn } from '@/ui/cn'

interface UnitsProps {
  value: number | undefined
  unit: string
  /** Draws attention to a figure at or below it. */
  warnAt?: number
}

/** A figure of stock with its unit. One that is not known is a dash, not zero. */
export const Units = ({ value, unit, warnAt = Number.NEGATIVE_INFINITY }: UnitsProps) =>
  value === undefined ? (
    '—'
  ) : (
    <span className={cn('whitespace-nowrap', value <= warnAt && 'text-destructive')}>
      {value} <span className="text-small font-normal text-muted-text">{unit || 'pcs'}</span>
    </span>
  )
