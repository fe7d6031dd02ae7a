import { Minus, Plus } from 'lucide-react'
import { cn } from '@/ui/cn'

interface QtyStepperProps {
  value: number
  onChange: (value: number) => void
  min?: number
  className?: string
}

const buttonClass =
  'grid h-full min-w-9 flex-1 place-items-center text-muted-text hover:text-heading md:min-w-7.5 [&_svg]:size-4'

/** Counts units up and down, on a tile, a cart line or a variant. */
export const QtyStepper = ({ value, onChange, min = 0, className }: QtyStepperProps) => (
  <span
    className={cn(
      'inline-flex h-control-small items-center rounded-control border border-border-strong bg-card',
      className,
    )}
  >
    <button
      type="button"
      aria-label="Decrease quantity"
      onClick={() => onChange(Math.max(min, value - 1))}
      className={buttonClass}
    >
      <Minus aria-hidden />
    </button>
    <b className="min-w-6 text-center font-semibold text-heading tabular-nums">{value}</b>
    <button
      type="button"
      data-adds
      aria-label="Increase quantity"
      onClick={() => onChange(value + 1)}
      className={buttonClass}
    >
      <Plus aria-hidden />
    </button>
  </span>
)
