import { ChevronRight } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { cn } from '@/ui/cn'
import { isNavBranchActive, isNavEntryActive } from '../navigation/active-page'
import { isList, type NavList } from '../navigation/nav-entry'
import { NavIconTile } from './nav-icon-tile'
import { activeRowClass, rowClass, SidebarLink } from './sidebar-link'

interface SidebarGroupProps {
  list: NavList
  path: string
  /** Inside another group. */
  sub?: boolean
}

/** A part of the shop with its pages. It opens by itself when one of them does, and never closes by itself. */
export function SidebarGroup({ list, path, sub = false }: SidebarGroupProps) {
  const active = isNavBranchActive(list, path)
  const [open, setOpen] = useState(active)
  const group = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (active) setOpen(true)
  }, [active])
  useEffect(() => {
    if (!active || !open) return
    // With the next frame, which lays the new page out anyway; at once, it would be laid out twice.
    const frame = requestAnimationFrame(() => group.current?.scrollIntoView({ block: 'nearest', behavior: 'smooth' }))
    return () => cancelAnimationFrame(frame)
  }, [active, open])

  return (
    <div ref={group}>
      <button
        type="button"
        aria-expanded={open}
        onClick={() => setOpen(!open)}
        className={cn(
          rowClass(sub),
          active && (open || sub) && 'bg-brand-soft text-brand-strong hover:bg-brand-soft hover:text-brand-strong',
          active && !open && !sub && activeRowClass,
        )}
      >
        <NavIconTile
          icon={list.icon}
          hue={list.hue}
          look={sub ? 'bare' : active && !open ? 'active' : 'plain'}
          className={cn(sub && 'size-5 [&>svg]:size-4', sub && active && 'text-inherit')}
        />
        <span className="min-w-0 flex-1 truncate">{list.label}</span>
        <ChevronRight
          aria-hidden
          className={cn(
            'size-4 shrink-0 transition-transform duration-(--time-press)',
            open && 'rotate-90',
            !active && 'text-muted-text',
          )}
        />
      </button>
      {open && (
        <div className="mt-0.5 mb-1 ml-[1.1875rem] border-l border-border-strong pl-2.5">
          {list.children.map((child) =>
            isList(child) ? (
              <SidebarGroup key={child.label} list={child} path={path} sub />
            ) : (
              <SidebarLink key={child.href} link={child} active={isNavEntryActive(child, path)} sub />
            ),
          )}
        </div>
      )}
    </div>
  )
}
