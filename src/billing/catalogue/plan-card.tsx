import { Check, ShoppingCart } from 'lucide-react'
import type { Plan } from '@/data/billing/billing'
import { formatPlanInterval, planOffer, planPrice } from '@/data/billing/billing-plans'
import { plural } from '@/lib/count-of'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { Can } from '@/ui/base/can'
import { Card } from '@/ui/base/card'
import { cn } from '@/ui/cn'
import { formatDate, formatTaka } from '@/ui/format'
import { countText } from '@/ui/table/labels'

const allowance = (orders?: number | null) =>
  orders == null ? 'Unlimited orders' : `${countText(orders)} ${plural(orders, 'order')}`

interface PlanCardProps {
  plan: Plan
  isCurrent: boolean
  onChoose: () => void
}

/** One plan on offer. Its six rows are those of the grid around it, so that the same facts stand on one line. */
export function PlanCard({ plan, isCurrent, onChoose }: PlanCardProps) {
  const offer = planOffer(plan)
  return (
    <Card
      className={cn(
        'row-span-6 grid grid-rows-subgrid gap-y-0 p-4',
        isCurrent && 'border-primary ring-1 ring-primary ring-inset',
      )}
    >
      <div className="flex min-h-6 flex-wrap content-start items-center justify-between gap-x-2 gap-y-1">
        <h2 className="min-w-0 text-title-small font-semibold wrap-anywhere text-heading">{plan.name}</h2>
        <span className="flex flex-wrap gap-1">
          {offer && <Badge variant="success">{offer}</Badge>}
          {isCurrent && <Badge className="bg-primary-soft text-primary-strong">Current</Badge>}
        </span>
      </div>
      <p className="mt-2 flex flex-wrap items-baseline gap-x-1 text-muted-text tabular-nums">
        <span className="text-title-large font-semibold text-heading">{formatTaka(planPrice(plan))}</span>/
        {formatPlanInterval(plan.interval)}
        {offer && <s className="ml-1 text-small">{formatTaka(plan.price)}</s>}
      </p>
      <p className="min-h-4 text-small text-success-strong">
        {plan.discount_ends_at && `Offer ends ${formatDate(plan.discount_ends_at)}`}
      </p>
      <p className="my-3 flex items-center gap-2 border-y py-2.5 text-table font-medium text-heading">
        <ShoppingCart aria-hidden className="size-4" />
        {allowance(plan.limits?.orders)} / month
      </p>
      {plan.highlights?.length > 0 && (
        <ul className="mb-4 grid content-start gap-1.5 text-table">
          {plan.highlights.map((highlight) => (
            <li key={highlight} className="grid grid-cols-[auto_minmax(0,1fr)] gap-2">
              <Check aria-hidden className="mt-0.5 size-3.5 text-success" strokeWidth={2.25} />
              {highlight}
            </li>
          ))}
        </ul>
      )}
      <Can ability="settings.billing.update">
        <Button variant={isCurrent ? 'outline' : 'default'} className="row-start-6 w-full" onClick={onChoose}>
          {isCurrent ? 'Renew' : 'Subscribe'}
        </Button>
      </Can>
    </Card>
  )
}
