import type { LucideIcon } from 'lucide-react'
import { cn } from '@/ui/cn'
import type { Hue } from '../navigation/nav-entry'

const HUES: Record<Hue, string> = {
  selling: '[--hue:var(--chart-1)]',
  goods: '[--hue:var(--chart-4)]',
  money: '[--hue:var(--chart-3)]',
  people: '[--hue:var(--chart-5)]',
  delivery: '[--hue:var(--chart-6)]',
}

interface NavIconTileProps {
  icon: LucideIcon
  hue?: Hue
  /** "bare" is the icon of a sub-page, without its ground. */
  look?: 'plain' | 'bare' | 'active' | 'disabled'
  className?: string
}

/** An entry's icon, in the colour of its part of the shop. */
export const NavIconTile = ({ icon: Icon, hue, look = 'plain', className }: NavIconTileProps) => (
  <span
    className={cn(
      'grid size-6 shrink-0 place-items-center rounded-small',
      hue ? HUES[hue] : '[--hue:var(--chart-8)]',
      look === 'plain' && 'bg-[color-mix(in_oklab,var(--card)_87%,var(--hue))]',
      (look === 'plain' || look === 'bare') && 'text-[color-mix(in_oklab,var(--hue)_78%,var(--heading))]',
      look === 'active' && 'bg-brand-foreground text-brand',
      look === 'disabled' && 'bg-muted text-muted-text',
      className,
    )}
  >
    <Icon aria-hidden className="size-[62.5%]" />
  </span>
)
