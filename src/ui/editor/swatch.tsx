import { cn } from '@/ui/cn'
import { fullHex } from './color'

/** A patch of a colour, over a checkerboard that shines through. */
export const Swatch = ({ color, className }: { color: string; className?: string }) => (
  <span
    aria-hidden
    className={cn('block shrink-0 border border-border-strong', className)}
    style={{
      background: `linear-gradient(${fullHex(color)} 0 0), repeating-conic-gradient(#d5dae1 0 25%, #fff 0 50%) 0 0 / 8px 8px`,
    }}
  />
)
