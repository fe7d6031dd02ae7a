import { cn } from '@/ui/cn'
import { Money } from '@/ui/figures/money'
import type { RemainderMode } from '../sale/tenders'

interface BalanceProps {
  remaining: number
  change: number
  /** How the remainder is settled, where there is room to say so. */
  mode?: RemainderMode | null
}

const WAYS: Record<RemainderMode, string> = { credit: 'on credit', link: 'via link', cod: 'on delivery' }

/** What is left to pay, or to hand back. */
export const Balance = ({ remaining, change, mode }: BalanceProps) => (
  <div role="status" className="mr-auto min-w-0">
    <p className="text-small text-muted-text">{change > 0 ? 'Change' : remaining > 0 ? 'Balance due' : 'Settled'}</p>
    <p>
      <Money
        value={change || remaining}
        className={cn(
          'text-title font-semibold text-heading',
          change > 0 && 'text-primary',
          remaining > 0 && 'text-destructive',
        )}
      />
      {remaining > 0 && mode && ` · ${WAYS[mode]}`}
    </p>
  </div>
)
