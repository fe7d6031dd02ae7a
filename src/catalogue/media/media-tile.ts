import { cn } from '@/ui/cn'

/** A picture with its caption, to press. */
export const mediaTileClass = cn(
  'block w-full overflow-hidden rounded-card border bg-card text-start',
  'transition-colors duration-(--time-press) hover:border-border-strong hover:bg-muted',
)
