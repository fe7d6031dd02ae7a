import { cn } from '@/ui/cn'

const TONES = { primary: 'bg-primary', destructive: 'bg-destructive', muted: 'bg-border-strong' }

interface UsageBarProps {
  /** From 0 to 100. */
  pct: number
  tone?: keyof typeof TONES
}

/** How much of something is used up. The figure beside it says the same in words. */
export const UsageBar = ({ pct, tone = 'primary' }: UsageBarProps) => (
  <div aria-hidden className="h-1.5 overflow-hidden rounded-full bg-secondary">
    <div
      className={cn('h-full rounded-full transition-[width] duration-300', TONES[tone])}
      style={{ width: `${Math.min(100, Math.max(0, pct))}%` }}
    />
  </div>
)
