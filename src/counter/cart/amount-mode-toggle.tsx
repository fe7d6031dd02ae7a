import { cn } from '@/ui/cn'
import { getCurrencySymbol } from '@/ui/format'
import type { AmountMode } from './adjustments'

interface AmountModeToggleProps {
  mode: AmountMode
  onModeChange: (mode: AmountMode) => void
}

/** Whether an amount is money or a percentage. */
export const AmountModeToggle = ({ mode, onModeChange }: AmountModeToggleProps) => (
  <fieldset
    aria-label="Amount or percentage"
    className="flex overflow-hidden rounded-small border border-border-strong"
  >
    {(['flat', 'percent'] as const).map((choice) => (
      <button
        key={choice}
        type="button"
        aria-label={choice === 'flat' ? 'Amount' : 'Percentage'}
        aria-pressed={choice === mode}
        // The field beside it keeps the focus, and so stays open.
        onPointerDown={(event) => event.preventDefault()}
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => onModeChange(choice)}
        className={cn(
          'h-7.5 min-w-8 px-2 font-medium md:h-6',
          choice === mode ? 'bg-primary-soft text-primary-strong' : 'hover:bg-hover',
        )}
      >
        {choice === 'flat' ? getCurrencySymbol() : '%'}
      </button>
    ))}
  </fieldset>
)
