import { cn } from '@/ui/cn'
import { AccountMenu } from '../account/account-menu'
import { Logo } from '../logo'
import { SidebarNav } from './sidebar-nav'
import { SidebarSearchBar } from './sidebar-search-bar'

interface DashboardSidebarProps {
  collapsed: boolean
  path: string
}

/** The navigation of wide screens. */
export const DashboardSidebar = ({ collapsed, path }: DashboardSidebarProps) => (
  <aside
    className={cn(
      'hidden shrink-0 flex-col overflow-hidden transition-[width] duration-200 md:flex',
      collapsed ? 'w-16' : 'w-64',
    )}
  >
    <div className={cn('flex h-16 shrink-0 items-center', collapsed ? 'justify-center' : 'px-5')}>
      <Logo mark={collapsed} className={collapsed ? 'h-7' : 'h-6.5'} />
    </div>
    {!collapsed && (
      <div className="px-3 pb-3">
        <SidebarSearchBar />
      </div>
    )}
    <nav aria-label="Main" className="min-h-0 flex-1 overflow-y-auto overscroll-contain px-3 [scrollbar-width:thin]">
      <SidebarNav collapsed={collapsed} path={path} />
    </nav>
    <div className={cn('shrink-0 px-3 pt-2 pb-3', collapsed && 'flex justify-center px-0')}>
      <AccountMenu collapsed={collapsed} />
    </div>
  </aside>
)
