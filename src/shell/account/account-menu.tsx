import { ChevronsUpDown } from 'lucide-react'
import { roleWords, useMe } from '@/lib/me'
import { cn } from '@/ui/cn'
import { MenuButton } from '@/ui/overlay/on-demand'
import { UserAvatar } from './user-avatar'

const loadMenu = () => import('./account-menu-entries')

/** Stands at the sidebar's foot. */
export function AccountMenu({ collapsed }: { collapsed: boolean }) {
  const me = useMe().data
  return (
    <MenuButton load={loadMenu}>
      <button
        type="button"
        className={cn(
          'flex items-center gap-2.5 rounded-control text-start hover:bg-hover aria-expanded:bg-hover',
          collapsed ? 'p-1' : 'w-full p-2',
        )}
      >
        <span className="sr-only">Account menu</span>
        <UserAvatar user={me?.user} />
        {!collapsed && (
          <>
            <span className="min-w-0 flex-1">
              <span className="block truncate font-semibold text-heading">{me?.user.name || '—'}</span>
              <span className="block truncate text-small text-muted-text first-letter:uppercase">
                {roleWords(me?.store.role) || me?.user.email || 'Account'}
              </span>
            </span>
            <ChevronsUpDown aria-hidden className="size-4 shrink-0" />
          </>
        )}
      </button>
    </MenuButton>
  )
}
