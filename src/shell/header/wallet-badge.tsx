import { Wallet } from 'lucide-react'
import { useWalletBalance } from '@/data/billing/billing'
import { Link } from '@/lib/navigation'
import { buttonClass } from '@/ui/base/button'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatTaka } from '@/ui/format'
import { TourStep } from '../tour/tour-step'

/** What is left for messages, plans and add-ons; it is always taka. */
export function WalletBadge() {
  const wallet = useWalletBalance()
  const balance = wallet.data?.data.balance
  if (wallet.isPending) return <Skeleton className="mx-2.5 h-4 w-18" />
  if (balance === undefined || balance === null) return null
  return (
    <TourStep id="header.wallet">
      <Link
        href="/dashboard/billing"
        title="Wallet balance — click to recharge"
        className={cn(
          buttonClass({ variant: 'ghost' }),
          'px-2.5 tabular-nums md:max-lg:px-1.5 md:max-lg:text-table md:max-lg:[&_svg]:hidden max-md:gap-1 max-md:px-1 max-md:text-label max-md:[&_svg]:size-3.5',
        )}
      >
        <Wallet aria-hidden />
        <span className="max-[22rem]:sr-only">{formatTaka(balance)}</span>
      </Link>
    </TourStep>
  )
}
