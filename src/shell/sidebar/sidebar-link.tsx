import type { Ref } from 'react'
import { Link } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { countText, type NavLink } from '../navigation/nav-entry'
import { NavIconTile } from './nav-icon-tile'

/** The row of a page or group, at the top level and inside a group. */
export const rowClass = (sub: boolean) =>
  cn(
    'relative flex w-full items-center rounded-control text-start text-text hover:bg-hover hover:text-heading',
    sub ? 'h-8 gap-2.5 px-2 text-table' : 'h-9 gap-2.5 px-2 font-medium',
  )

export const activeRowClass = 'bg-brand-gradient text-brand-foreground hover:text-brand-foreground'

/** The soft red of where you are, with a mark on the group's rule. */
const activeSubClass = cn(
  'bg-brand-soft font-semibold text-brand-strong hover:bg-brand-soft hover:text-brand-strong',
  'before:absolute before:inset-y-1 before:-left-[calc(0.625rem+1px)] before:w-0.5 before:rounded-full before:bg-brand',
)

interface SidebarLinkProps {
  ref?: Ref<HTMLAnchorElement>
  link: NavLink
  active: boolean
  collapsed?: boolean
  /** Inside a group. */
  sub?: boolean
}

export function SidebarLink({ ref, link, active, collapsed = false, sub = false }: SidebarLinkProps) {
  const { href, label, icon, hue, badge, disabled } = link
  const className = cn(rowClass(sub), collapsed && 'justify-center px-0')
  if (disabled) {
    return (
      <span title="Coming soon" className={cn(className, 'text-muted-text hover:bg-transparent hover:text-muted-text')}>
        <NavIconTile icon={icon} look="disabled" />
        {!collapsed && (
          <>
            <span className="min-w-0 flex-1 truncate">{label}</span>
            <Badge variant="secondary">Soon</Badge>
          </>
        )}
      </span>
    )
  }
  return (
    <Link
      ref={ref}
      href={href}
      aria-current={active ? 'page' : undefined}
      aria-label={collapsed ? label : undefined}
      title={collapsed ? label : undefined}
      className={cn(className, active && (sub ? activeSubClass : activeRowClass))}
    >
      <NavIconTile
        icon={icon}
        hue={hue}
        look={sub ? 'bare' : active ? 'active' : 'plain'}
        className={cn(sub && 'size-5 [&>svg]:size-4', sub && active && 'text-inherit')}
      />
      {!collapsed && <span className="min-w-0 flex-1 truncate">{label}</span>}
      {!!badge && !collapsed && (
        <span className={cn('px-1.5 text-small tabular-nums', !active && 'text-muted-text')}>{countText(badge)}</span>
      )}
      {!!badge && collapsed && (
        <span className="absolute top-1 right-1 size-2 rounded-full border-[1.5px] border-background bg-brand-light" />
      )}
    </Link>
  )
}
