import { BookOpen, PanelLeft, ScanBarcode, Store } from 'lucide-react'
import { storeBaseUrl } from '@/data/storefront/storefront-address'
import { browser } from '@/lib/browser'
import { useMe } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { AfterPage } from '../after-page'
import { FramePart } from '../frame-part'
import { Logo } from '../logo'
import { NotificationCenter } from '../notifications/notification-center'
import { QuickSearch } from '../search/quick-search'
import { StoreSwitcher } from '../stores/store-switcher'
import { useTour } from '../tour/tour'
import { TourStep } from '../tour/tour-step'
import { LanguageMenu } from './language-menu'
import { WalletBadge } from './wallet-badge'

const loadHelpButton = () => import('@/help/header-button')
const loadAssistantButton = () => import('@/assistant/header-button')

interface DashboardHeaderProps {
  collapsed: boolean
  onToggle: () => void
}

export function DashboardHeader({ collapsed, onToggle }: DashboardHeaderProps) {
  const toggle = collapsed ? 'Expand sidebar' : 'Collapse sidebar'
  return (
    <header className={cn('shrink-0', !useTour().active && 'pt-[env(safe-area-inset-top)]')}>
      <div className="flex h-16 items-center gap-1 max-xl:gap-0 pr-1 pl-3 max-[23rem]:[&_[class*=size-control]]:w-8.5 md:pr-4 md:pl-0">
        <Button
          variant="ghost"
          size="icon"
          aria-label={toggle}
          aria-expanded={!collapsed}
          onClick={onToggle}
          className="max-md:hidden"
        >
          <PanelLeft aria-hidden />
        </Button>
        <Logo className="h-5 min-w-0 shrink *:min-w-0 *:object-contain *:object-left max-[27rem]:hidden md:hidden" />
        <Logo mark className="h-5 min-[27rem]:hidden" />
        <span className="flex-1 md:hidden" />
        <FramePart name="The search" reads={['nav-counts', 'me', 'reports']}>
          <QuickSearch />
        </FramePart>
        <span className="flex-1 max-md:hidden" />
        <Shortcut href="/dashboard/pos" label="POS" icon={ScanBarcode} />
        <Shortcut href="/dashboard/accounting/cashbook" label="Cashbook" icon={BookOpen} />
        <FramePart name="The wallet" reads={['billing']}>
          <WalletBadge />
        </FramePart>
        {/* With large text on a phone both are found in the menu only. */}
        <div className="contents max-[22rem]:hidden">
          <StorefrontButton />
          <FramePart name="Help" reads={['help']}>
            <AfterPage load={loadHelpButton} meanwhile={<span className="size-control" />} />
          </FramePart>
        </div>
        <AfterPage load={loadAssistantButton} meanwhile={<span className="size-control" />} />
        <FramePart name="Notifications" reads={['notifications', 'activity']}>
          <NotificationCenter />
        </FramePart>
        <FramePart name="Your stores" reads={['me']}>
          <StoreSwitcher />
        </FramePart>
        <LanguageMenu />
      </div>
    </header>
  )
}

const Shortcut = ({ href, label, icon: Icon }: { href: string; label: string; icon: typeof Store }) => (
  <Button asChild variant="ghost" className="px-2.5 max-md:hidden">
    <Link href={href} title={label}>
      <Icon aria-hidden />
      <span className="max-xl:sr-only">{label}</span>
    </Link>
  </Button>
)

/** Opens the shop as its customers see it. */
function StorefrontButton() {
  const address = storeBaseUrl(useMe().data?.store)
  if (!address) return null
  return (
    <TourStep id="header.storefront">
      <Button variant="ghost" size="icon" aria-label="View storefront" onClick={() => browser.open(address)}>
        <Store aria-hidden />
      </Button>
    </TourStep>
  )
}
