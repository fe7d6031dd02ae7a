import { ShieldCheck, WalletCards } from 'lucide-react'
import { useWalletBalance } from '@/data/billing/billing'
import { leftOfLimit, messagesLeft } from '@/data/billing/message-count'
import { type FraudOverview, useFraudOverview } from '@/data/fraud/fraud'
import { useSettings } from '@/data/settings/settings'
import { plural } from '@/lib/count-of'
import { toNumber } from '@/lib/money'
import { Alert } from '@/ui/base/alert'
import { Card } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { PageHeader } from '@/ui/base/page-header'
import { Skeleton } from '@/ui/base/skeleton'
import { TextLink } from '@/ui/base/text-link'
import { cn } from '@/ui/cn'
import { Figure, figureClass } from '@/ui/figures/figure-section'
import { countText } from '@/ui/table/labels'
import { TrustDistributionCard } from './trust-distribution-card'

export default function FraudOverviewPage() {
  const read = useFraudOverview()
  return (
    <>
      <PageHeader title="Fraud Detection" description="Trust scores for the last 30 days of storefront checkouts." />
      <div className="grid gap-4">
        <WalletWarning />
        {read.isLoadingError ? (
          <LoadFailed what="Trust scores" read={read} />
        ) : read.data?.total === 0 ? (
          <EmptyState
            icon={ShieldCheck}
            title="No checkouts scored yet"
            description="Trust scores appear here as storefront checkouts come in and get scored."
          />
        ) : (
          <>
            <Figures overview={read.data} />
            <TrustDistributionCard overview={read.data} />
          </>
        )}
      </div>
    </>
  )
}

const FIGURES = [
  ['total', 'Orders scored'],
  ['accepted', 'Accepted'],
  ['otp_required', 'OTP required'],
  ['otp_verified', 'OTP verified'],
  ['held', 'Held for review'],
] as const

const Figures = ({ overview }: { overview: FraudOverview | undefined }) => (
  <Card className="@container overflow-hidden">
    <div className="tiles-2 @lg:tiles-3 @2xl:tiles-5">
      {FIGURES.map(([key, label]) => (
        <Figure key={key} label={label}>
          {overview ? (
            <p className={cn(figureClass, 'text-title-large text-heading')}>{countText(overview[key] ?? 0)}</p>
          ) : (
            <Skeleton className="my-0.5 h-6 w-16" />
          )}
        </Figure>
      ))}
    </div>
  </Card>
)

/** So few texts left are soon gone. */
const FEW = 20

/** Without money for texts no buyer can be verified. */
function WalletWarning() {
  const isVerifying = useSettings().data?.data.order_verification_enabled === true
  const wallet = useWalletBalance().data?.data
  const left = messagesLeft(wallet, 'sms')
  if (!isVerifying || !wallet || left === undefined || left >= FEW) return null
  const isLimited = (leftOfLimit(wallet) ?? Infinity) < toNumber(wallet.balance)
  return (
    <Alert variant="warning" icon={WalletCards}>
      Your {isLimited ? 'spending limit' : 'wallet'} covers about <b className="font-semibold">{left}</b> more{' '}
      {plural(left, 'verification')}. Below that, low-trust orders are held for your review instead of being verified.{' '}
      <TextLink href="/dashboard/billing">{isLimited ? 'Change the limit' : 'Top up'}</TextLink>
    </Alert>
  )
}
