import {
  ArrowLeft,
  Clock,
  type LucideIcon,
  Search,
  SlidersHorizontal,
  Store,
  User,
  Wallet,
  Warehouse,
} from 'lucide-react'
import type { ReactNode } from 'react'
import { useHeldOrders } from '@/data/counter/counter'
import type { PosSession } from '@/data/counter/registers'
import { useNameAmongStores } from '@/lib/me'
import { Link } from '@/lib/navigation'
import { Logo } from '@/shell/logo'
import { Button } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { formatExactCurrency } from '@/ui/format'
import { initialsOf } from '@/ui/initials'
import { useIsMobile } from '@/ui/media-query'
import { standOpen } from '@/ui/overlay/open-panels'
import { ScanButton } from './phone-search'

interface CounterHeaderProps {
  /** The search field of wide screens. */
  search: ReactNode
  /** Opens the search of phones. */
  onSearch: () => void
  /** What was searched for still decides which products show. */
  isSearching: boolean
  onScan: (code: string) => void
  /** Absent while there is nothing to pay for. */
  onCheckout?: () => void
  session: PosSession | null
  warehouse: string
  customerName?: string
  onOptions: () => void
  onCustomer: () => void
  onHeld: () => void
}

export const CounterHeader = ({
  search,
  onSearch,
  isSearching,
  onScan,
  onCheckout,
  session,
  warehouse,
  onOptions,
  ...people
}: CounterHeaderProps) => (
  <header
    // On phones messages lie below it: whoever has just sold looks for the next product here.
    ref={useIsMobile() ? standOpen : undefined}
    className="flex h-14 flex-none items-center px-2 md:grid md:grid-cols-[minmax(0,1fr)_auto_minmax(0,1fr)] md:gap-4 md:px-3"
  >
    <h1 className="sr-only">Point of sale</h1>
    <div className="flex min-w-0 items-center gap-1">
      <Button asChild variant="ghost" size="icon">
        <Link href="/dashboard" aria-label="Exit POS" title="Exit POS">
          <ArrowLeft aria-hidden />
        </Link>
      </Button>
      <div className="max-w-88 min-w-0 flex-1 max-md:hidden">{search}</div>
      {/* For who sells by keyboard: all the products lie between the search and the cart. */}
      {onCheckout && (
        <Button onClick={onCheckout} className="not-focus:sr-only">
          Go to checkout
        </Button>
      )}
      <Button
        variant="ghost"
        size="icon"
        aria-label="Search products"
        aria-pressed={isSearching}
        onClick={onSearch}
        className="aria-pressed:bg-primary-soft aria-pressed:text-primary-strong md:hidden"
      >
        <Search aria-hidden />
      </Button>
      <ScanButton onScan={onScan} />
    </div>
    <Name />
    <div className="flex min-w-0 items-center justify-end gap-1">
      <div className="mr-1 flex h-control min-w-0 divide-x overflow-hidden rounded-control border border-border-strong bg-card max-md:hidden">
        {session && (
          <Fact icon={Store} name="Register" onPress={onOptions}>
            {session.register?.name ?? 'Register'}
          </Fact>
        )}
        <Fact icon={Warehouse} name="Warehouse" onPress={onOptions}>
          {warehouse}
        </Fact>
        {session && (
          <Fact icon={Wallet} name="Cash drawer" isAmount onPress={onOptions}>
            {formatExactCurrency(session.cash_on_hand)}
          </Fact>
        )}
      </div>
      <Button variant="ghost" size="icon" aria-label="Register & options" onClick={onOptions} className="md:hidden">
        <SlidersHorizontal aria-hidden />
      </Button>
      <People {...people} />
    </div>
  </header>
)

/** Whoever sells in several stores sees in which one he is. */
function Name() {
  const store = useNameAmongStores()
  if (store)
    return (
      <p className="min-w-0 truncate px-1 font-semibold text-heading max-md:mx-auto md:max-w-20 lg:max-w-40">{store}</p>
    )
  return (
    <>
      <Logo unnamed="Point of Sale" className="h-5 max-md:mx-auto max-[20rem]:hidden md:h-6 max-lg:md:hidden" />
      <Logo mark unnamed="Point of Sale" className="hidden h-6 max-[20rem]:mx-auto max-[20rem]:flex max-lg:md:flex" />
    </>
  )
}

interface FactProps {
  icon: LucideIcon
  name: string
  /** An amount is never cut. */
  isAmount?: boolean
  onPress: () => void
  children: string
}

const Fact = ({ icon: Icon, name, isAmount, onPress, children }: FactProps) => (
  <button
    type="button"
    title={name}
    onClick={onPress}
    className={cn(
      'flex items-center gap-1.5 px-2.5 text-table font-medium text-heading tabular-nums hover:bg-hover',
      isAmount ? 'shrink-0' : 'min-w-0',
    )}
  >
    <Icon aria-hidden className="size-4 shrink-0 text-muted-text" />
    <span className="truncate">{children}</span>
  </button>
)

function People({
  customerName,
  onCustomer,
  onHeld,
}: Pick<CounterHeaderProps, 'customerName' | 'onCustomer' | 'onHeld'>) {
  const held = useHeldOrders().data?.data.length ?? 0
  return (
    <>
      <Button
        variant="ghost"
        size="icon"
        aria-label="Customer"
        title={customerName ?? 'Select customer'}
        onClick={onCustomer}
        className={cn('rounded-full', customerName && 'bg-primary-soft text-table font-semibold text-primary-strong')}
      >
        {customerName ? <span aria-hidden>{initialsOf(customerName)}</span> : <User aria-hidden />}
      </Button>
      <Button
        variant="ghost"
        size="icon"
        aria-label={held > 0 ? `Held orders: ${held}` : 'Held orders'}
        title="Held orders"
        onClick={onHeld}
        className="relative"
      >
        <Clock aria-hidden />
        {held > 0 && (
          <span
            aria-hidden
            className="absolute -top-px -right-0.5 min-w-4.5 rounded-full bg-heading px-1 text-label leading-4.5 font-semibold text-card tabular-nums"
          >
            {held}
          </span>
        )}
      </Button>
    </>
  )
}
