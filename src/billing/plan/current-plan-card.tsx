import { ArrowRight, ShoppingCart, Sparkles } from 'lucide-react'
import { type CheckoutOptions, type Subscription, useCheckoutOptions } from '@/data/billing/billing'
import { formatPlanInterval, planPrice } from '@/data/billing/billing-plans'
import { titleize } from '@/data/orders/order-wording'
import { countOf } from '@/lib/count-of'
import { Alert } from '@/ui/base/alert'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { formatDate, formatTaka } from '@/ui/format'
import { billingCycle } from './cycle'
import { UsageBar } from './usage-bar'
import { UsageMeter } from './usage-meter'

const STATUS: Record<Subscription['status'], BadgeVariant> = {
  active: 'success',
  expired: 'destructive',
  cancelled: 'destructive',
}

interface CurrentPlanCardProps {
  onChangePlan: () => void
}

/** What the shop pays for, how long it still runs, and how much of it is used. */
export function CurrentPlanCard({ onChangePlan }: CurrentPlanCardProps) {
  const read = useCheckoutOptions()
  const { data } = read
  return (
    <Card className="flex flex-col">
      {data ? (
        <CurrentPlan {...data} onChangePlan={onChangePlan} />
      ) : read.isLoadingError ? (
        <LoadFailed what="Your plan" read={read} className="flex-1 border-0" />
      ) : (
        <PlanShapes />
      )}
    </Card>
  )
}

function CurrentPlan({ subscription, usage, onChangePlan }: CheckoutOptions & CurrentPlanCardProps) {
  const plan = subscription?.plan
  return (
    <>
      <div className="flex items-start justify-between gap-3 px-4 pt-3.5 pb-4">
        <div className="min-w-0">
          <p className="text-small text-muted-text">Current plan</p>
          <p className="flex flex-wrap items-baseline gap-x-2">
            <span className="text-title-large font-semibold wrap-anywhere text-heading">
              {plan?.name ?? 'No active plan'}
            </span>
            {plan && (
              <span className="text-muted-text tabular-nums">
                {formatTaka(planPrice(plan))}
                {plan.interval && `/${formatPlanInterval(plan.interval)}`}
              </span>
            )}
          </p>
        </div>
        {subscription && (
          <Badge variant={STATUS[subscription.status] ?? 'secondary'} className="shrink-0">
            {titleize(subscription.status)}
          </Badge>
        )}
      </div>
      {subscription ? (
        <Cycle {...subscription} />
      ) : (
        <div className="grid flex-1 content-center border-t p-4">
          <Alert variant="info" role="note" icon={Sparkles}>
            Pick a plan below to unlock your store's full limits and features.
          </Alert>
        </div>
      )}
      <UsageMeter
        label="Orders this month"
        icon={ShoppingCart}
        current={usage?.orders?.current ?? 0}
        limit={usage?.orders?.limit ?? null}
      />
      <Can ability="settings.billing.update">
        <div className="flex flex-wrap gap-2 border-t px-4 py-3">
          <Button variant={subscription ? 'outline' : 'default'} onClick={onChangePlan}>
            {subscription ? 'Change plan' : 'Choose a plan'}
            <ArrowRight aria-hidden />
          </Button>
          {subscription && (
            <Button variant="ghost" onClick={onChangePlan}>
              Renew
            </Button>
          )}
        </div>
      </Can>
    </>
  )
}

function Cycle({ started_at, ends_at }: Subscription) {
  const { daysLeft, elapsed } = billingCycle({ started_at, ends_at })
  const isUrgent = daysLeft !== null && daysLeft <= 7
  return (
    <div className="grid flex-1 content-center gap-2 border-t px-4 py-3">
      <div className="flex items-center justify-between gap-3">
        <span className="text-muted-text">{started_at ? `Started ${formatDate(started_at)}` : 'Billing cycle'}</span>
        {daysLeft !== null && daysLeft <= 30 && (
          <b className={cn('text-title font-semibold', isUrgent ? 'text-destructive' : 'text-warning-strong')}>
            {countOf(daysLeft, 'day')} left
          </b>
        )}
        {daysLeft !== null && daysLeft > 30 && <span className="text-heading">Renews {formatDate(ends_at)}</span>}
      </div>
      {elapsed !== null && <UsageBar pct={elapsed} tone={isUrgent ? 'destructive' : 'primary'} />}
    </div>
  )
}

const PlanShapes = () => (
  <div aria-busy className="grid gap-3 p-4">
    <Skeleton className="h-4 w-20" />
    <Skeleton className="h-7 w-56 max-w-full" />
    <Skeleton className="my-2 h-1.5" />
    <div className="grid grid-cols-2 gap-4">
      <Skeleton className="h-20" />
      <Skeleton className="h-20" />
    </div>
  </div>
)
