import type { ReactNode } from 'react'
import { cn } from '@/ui/cn'

interface FilterChipProps {
  pressed: boolean
  onPress: () => void
  children: ReactNode
  /** How many entries wait behind it; 0 shows nothing. */
  count?: number
}

/** One of a row of filters. */
export const FilterChip = ({ pressed, onPress, children, count = 0 }: FilterChipProps) => (
  <button
    type="button"
    aria-pressed={pressed}
    onClick={onPress}
    className={cn(
      'relative touch-target flex h-8 shrink-0 items-center gap-1.5 rounded-full border px-3 text-table font-medium md:h-7',
      pressed ? 'border-transparent bg-primary-soft text-primary-strong' : 'text-text hover:bg-hover',
    )}
  >
    {children}
    {count > 0 && <span className="text-small tabular-nums">{count}</span>}
  </button>
)
