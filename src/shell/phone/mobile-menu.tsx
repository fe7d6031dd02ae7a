import { ChevronLeft, LogOut, UserRound, Wallet } from 'lucide-react'
import { useState } from 'react'
import { roleWords, useMe } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { Sheet, SheetContent, SheetTitle } from '@/ui/overlay/sheet'
import { AccountFailed } from '../account/account-failed'
import { signOut } from '../account/sign-out'
import { UserAvatar } from '../account/user-avatar'
import type { NavList } from '../navigation/nav-entry'
import { useVisibleNav } from '../navigation/visible-nav'
import { SidebarSearchBar } from '../sidebar/sidebar-search-bar'
import { ThemeButton } from '../theme-button'
import { MenuTiles } from './menu-tiles'

export default function MobileMenu({ path, ...state }: OverlayProps & { path: string }) {
  const close = () => state.onOpenChange(false)
  const open = (href: string) => {
    close()
    navigate(href)
  }
  return (
    <Sheet {...state}>
      <SheetContent hideClose className="h-[88dvh] gap-3 overflow-hidden pt-6 pb-0">
        <SheetTitle className="sr-only">Menu</SheetTitle>
        <UserCard onSignOut={close} />
        <div className="grid shrink-0 grid-cols-2 gap-3">
          <Button variant="outline" onClick={() => open('/dashboard/profile')}>
            <UserRound aria-hidden />
            Manage Profile
          </Button>
          <Button variant="outline" onClick={() => open('/dashboard/billing')}>
            <Wallet aria-hidden />
            Wallet & Plans
          </Button>
        </div>
        <SidebarSearchBar onClose={close} />
        <NavGrid path={path} onOpen={open} />
      </SheetContent>
    </Sheet>
  )
}

function UserCard({ onSignOut }: { onSignOut: () => void }) {
  const me = useMe().data
  return (
    <div className="flex shrink-0 items-center gap-2">
      <UserAvatar user={me?.user} className="size-10" />
      <div className="min-w-0 flex-1">
        <p className="flex items-center gap-2">
          <span className="truncate font-semibold text-heading">{me?.user.name || 'Merchant'}</span>
          {me?.store.role && (
            <Badge variant="secondary" className="shrink-0 capitalize">
              {roleWords(me.store.role)}
            </Badge>
          )}
        </p>
        <p className="truncate text-small text-muted-text">{me?.user.email || me?.store.name}</p>
      </div>
      <ThemeButton />
      <Button
        variant="ghost"
        size="icon"
        aria-label="Sign out"
        onClick={() => {
          onSignOut()
          signOut()
        }}
      >
        <LogOut aria-hidden />
      </Button>
    </div>
  )
}

/** The whole navigation as tiles. A list opens in place, and "Back" leaves it. */
function NavGrid({ path, onOpen }: { path: string; onOpen: (href: string) => void }) {
  const sections = useVisibleNav()
  const [opened, setOpened] = useState<NavList[]>([])
  const list = opened.at(-1)
  const shown = list ? [{ title: list.label, entries: list.children }] : sections
  return (
    <div className="-mx-4 min-h-0 flex-1 overflow-y-auto overscroll-contain px-4 pb-6">
      {list && (
        <Button variant="ghost" className="-ml-2 px-2.5" onClick={() => setOpened(opened.slice(0, -1))}>
          <ChevronLeft aria-hidden />
          Back
        </Button>
      )}
      <AccountFailed className="my-2" />
      {shown
        .filter(({ entries }) => entries.length > 0)
        .map(({ title, entries }) => (
          <MenuTiles
            key={title}
            title={title}
            entries={entries}
            path={path}
            onOpenList={(next) => setOpened([...opened, next])}
            onOpenPage={onOpen}
          />
        ))}
    </div>
  )
}
