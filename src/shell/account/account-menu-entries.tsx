import { CreditCard, Gift, Languages, LogOut, Moon, UserRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { type Me, useIsDemo, useMe } from '@/lib/me'
import { navigate } from '@/lib/navigation'
import { Badge } from '@/ui/base/badge'
import { DropdownMenuContent, DropdownMenuItem, DropdownMenuSeparator, menuItemClass } from '@/ui/base/dropdown-menu'
import { Separator } from '@/ui/base/separator'
import { Switch } from '@/ui/base/switch'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { DrawerContent, DrawerTitle } from '@/ui/overlay/drawer'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { useTheme } from '@/ui/theme'
import { LanguageFlags } from './language-flags'
import { signOut } from './sign-out'
import { UserAvatar } from './user-avatar'

const demoBadge = (
  <Badge variant="secondary" className="ml-auto">
    Demo
  </Badge>
)

export default function AccountMenuEntries(props: OverlayProps) {
  return useIsMobile() ? <AccountDrawer {...props} /> : <AccountDropdown />
}

function AccountDropdown() {
  const isDemo = useIsDemo()
  const { theme, toggle } = useTheme()
  return (
    <DropdownMenuContent side="top" align="start" className="w-60">
      <Person />
      <DropdownMenuSeparator />
      <DropdownMenuItem disabled={isDemo} onSelect={() => navigate('/dashboard/profile')}>
        <UserRound aria-hidden />
        Manage profile
        {isDemo && demoBadge}
      </DropdownMenuItem>
      <DropdownMenuItem onSelect={() => navigate('/dashboard/billing')}>
        <CreditCard aria-hidden />
        Billing
      </DropdownMenuItem>
      <DropdownMenuItem onSelect={() => navigate('/dashboard/refer')}>
        <Gift aria-hidden />
        Refer & Earn
      </DropdownMenuItem>
      <DropdownMenuItem
        onSelect={(event) => {
          event.preventDefault()
          toggle()
        }}
      >
        <Moon aria-hidden />
        Dark mode
        <ThemeSwitch checked={theme === 'dark'} />
      </DropdownMenuItem>
      <DropdownMenuItem onSelect={(event) => event.preventDefault()}>
        <Languages aria-hidden />
        Language
        <LanguageFlags />
      </DropdownMenuItem>
      <DropdownMenuSeparator />
      <DropdownMenuItem variant="destructive" onSelect={signOut}>
        <LogOut aria-hidden />
        Sign out
      </DropdownMenuItem>
    </DropdownMenuContent>
  )
}

function AccountDrawer({ onOpenChange }: OverlayProps) {
  const isDemo = useIsDemo()
  const { theme, toggle } = useTheme()
  const after = (action: () => void) => () => {
    onOpenChange(false)
    action()
  }
  return (
    <DrawerContent className="gap-0">
      <DrawerTitle className="sr-only">Account</DrawerTitle>
      <Person />
      <Separator className="my-1" />
      <Entry disabled={isDemo} onClick={after(() => navigate('/dashboard/profile'))}>
        <UserRound aria-hidden />
        Manage profile
        {isDemo && demoBadge}
      </Entry>
      <Entry onClick={after(() => navigate('/dashboard/billing'))}>
        <CreditCard aria-hidden />
        Billing
      </Entry>
      <div className={menuItemClass}>
        <Moon aria-hidden />
        Dark mode
        <ThemeSwitch checked={theme === 'dark'} onCheckedChange={toggle} />
      </div>
      <div className={menuItemClass}>
        <Languages aria-hidden />
        Language
        <LanguageFlags />
      </div>
      <Separator className="my-1" />
      <Entry onClick={after(signOut)} className="text-destructive">
        <LogOut aria-hidden />
        Sign out
      </Entry>
    </DrawerContent>
  )
}

const Entry = (props: { children: ReactNode; onClick: () => void; disabled?: boolean; className?: string }) => (
  <button type="button" {...props} className={cn(menuItemClass, 'disabled:opacity-50', props.className)} />
)

/** In the dropdown the whole entry switches, and the switch only shows the state. */
const ThemeSwitch = ({ checked, onCheckedChange }: { checked: boolean; onCheckedChange?: () => void }) => (
  <Switch
    checked={checked}
    onCheckedChange={onCheckedChange}
    aria-label="Dark mode"
    tabIndex={onCheckedChange ? undefined : -1}
    className={cn('ml-auto origin-right scale-75', !onCheckedChange && 'pointer-events-none')}
  />
)

function Person() {
  const user: Me['user'] | undefined = useMe().data?.user
  return (
    <div className="flex items-center gap-2.5 px-2.5 py-2">
      <UserAvatar user={user} />
      <span className="min-w-0">
        <span className="block truncate font-semibold text-heading">{user?.name || '—'}</span>
        <span className="block truncate text-small text-muted-text">{user?.email}</span>
      </span>
    </div>
  )
}
