import { Minus, Plus } from 'lucide-react'
import { cn } from '@/ui/cn'

interface MovedUnitsProps {
  /** Its sign says nothing: the direction does. */
  quantity: number
  direction: 'in' | 'out' | 'neutral'
}

const COLORS = { in: 'text-success', out: 'text-destructive', neutral: 'text-muted-text' }

/** How many units came in or went out. */
export function MovedUnits({ quantity, direction }: MovedUnitsProps) {
  const Sign = direction === 'in' ? Plus : Minus
  return (
    <span className={cn('inline-flex items-center gap-1 font-semibold tabular-nums', COLORS[direction])}>
      {direction !== 'neutral' && (
        <>
          <Sign aria-hidden className="size-3.5" strokeWidth={2.25} />
          <span className="sr-only">{direction === 'in' ? 'plus' : 'minus'}</span>
        </>
      )}
      {Math.abs(quantity)}
    </span>
  )
}
