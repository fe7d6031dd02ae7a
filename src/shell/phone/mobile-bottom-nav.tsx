import { House, type LucideIcon, Menu, Package, ScanBarcode, ShoppingBag } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Link } from '@/lib/navigation'
import { cn } from '@/ui/cn'
import { OnDemand } from '@/ui/overlay/on-demand'
import type { TourStepId } from '../tour/tour'
import { TourStep } from '../tour/tour-step'

const loadMenu = () => import('./mobile-menu')

const isWithin = (path: string, href: string) => path === href || path.startsWith(`${href}/`)

/** The phone's way around; it follows no rights, so that it always looks the same. */
export function MobileBottomNav({ path }: { path: string }) {
  const [menuOpen, setMenuOpen] = useState(false)
  return (
    <nav
      aria-label="Quick"
      className="fixed inset-x-0 bottom-0 z-30 grid grid-cols-5 border-t bg-card pt-1.5 pb-[calc(env(safe-area-inset-bottom)+0.25rem)] md:hidden"
    >
      <BottomNavItem href="/dashboard" label="Home" icon={House} active={path === '/dashboard'} />
      <BottomNavItem
        href="/dashboard/orders"
        label="Orders"
        icon={ShoppingBag}
        tourStep="nav.orders"
        active={isWithin(path, '/dashboard/orders')}
      />
      <PosNavButton active={isWithin(path, '/dashboard/pos')} />
      <BottomNavItem
        href="/dashboard/products"
        label="Products"
        icon={Package}
        tourStep="nav.products"
        active={isWithin(path, '/dashboard/products')}
      />
      <BottomNavItem label="Menu" icon={Menu} active={menuOpen} onPress={() => setMenuOpen(true)} />
      <OnDemand load={loadMenu} open={menuOpen} onOpenChange={setMenuOpen} path={path} />
    </nav>
  )
}

const itemClass = 'flex h-12 flex-col items-center justify-end gap-0.5 text-label font-medium'

interface BottomNavItemProps {
  label: string
  icon: LucideIcon
  active: boolean
  /** Where it leads, or what it does. */
  href?: string
  onPress?: () => void
  /** The place of the guided tour that it is. */
  tourStep?: TourStepId
}

function BottomNavItem({ label, icon: Icon, active, href, onPress, tourStep }: BottomNavItemProps) {
  const className = cn(itemClass, active ? 'text-brand-strong' : 'text-muted-text')
  const content: ReactNode = (
    <>
      <Icon aria-hidden className="size-5" />
      {label}
    </>
  )
  const item = href ? (
    <Link href={href} aria-current={active ? 'page' : undefined} className={className}>
      {content}
    </Link>
  ) : (
    <button type="button" aria-expanded={active} onClick={onPress} className={className}>
      {content}
    </button>
  )
  return tourStep ? <TourStep id={tourStep}>{item}</TourStep> : item
}

/** Selling at the counter is what a phone is taken out for. */
const PosNavButton = ({ active }: { active: boolean }) => (
  <TourStep id="nav.pos">
    <Link
      href="/dashboard/pos"
      aria-current={active ? 'page' : undefined}
      className={cn(itemClass, '-mt-7 h-19 text-heading')}
    >
      <span
        className={cn(
          'box-content grid size-13 place-items-center rounded-full border-[3px] border-card bg-primary text-primary-foreground',
          active && 'ring-2 ring-primary',
        )}
      >
        <ScanBarcode aria-hidden className="size-5" />
      </span>
      POS
    </Link>
  </TourStep>
)
