import { useState } from 'react'
import { useCheckoutOptions } from '@/data/billing/billing'
import { Badge } from '@/ui/base/badge'
import { Card } from '@/ui/base/card'
import { LoadFailed } from '@/ui/base/load-failed'
import { segmentClass, segmentsClass } from '@/ui/base/segments'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { OptionSelect } from '@/ui/picker/option-select'
import { CheckoutDialog } from './checkout-dialog'
import { PlanCard } from './plan-card'
import { choosePlans, type PlanPicks } from './plan-choice'
import type { PlanPayment } from './plan-payment'

const gridClass = 'grid gap-4 @min-[36rem]:grid-cols-2 @min-[54rem]:grid-cols-3'

/** The plans on offer, by kind and by how long they run. */
export function PlanCatalogue({ payment }: { payment: PlanPayment }) {
  const read = useCheckoutOptions()
  const { data } = read
  const [picks, setPicks] = useState<PlanPicks>({})
  /** The plan whose payment is open; it stays known while the dialog closes. */
  const [checkout, setCheckout] = useState<{ id?: number; open: boolean }>({ open: false })

  if (read.isLoadingError) return <LoadFailed what="The plans" read={read} />
  if (!data) return <PlanShapes />
  if (!data.plans?.length) {
    return <Card className="p-6 text-center text-muted-text">No plans available at this time.</Card>
  }
  const currentId = data.subscription?.plan_id
  const current = data.plans.find(({ id }) => id === currentId)
  const { categories, category, intervals, interval, shown } = choosePlans(data.plans, current, picks)
  return (
    <div className="@container grid gap-3">
      {(categories.length > 1 || intervals.length > 1) && (
        <div className="flex flex-wrap items-center justify-between gap-3">
          {categories.length > 1 && (
            <div
              role="group"
              aria-label="Plans"
              className={cn(segmentsClass, 'max-w-full overflow-x-auto [scrollbar-width:none]')}
            >
              {categories.map(({ name, badge }) => (
                <button
                  key={name}
                  type="button"
                  aria-pressed={name === category}
                  onClick={() => setPicks({ ...picks, category: name })}
                  className={cn(segmentClass, 'flex h-control-small shrink-0 items-center gap-1.5 text-table')}
                >
                  {name}
                  {badge && <Badge variant="success">{badge}</Badge>}
                </button>
              ))}
            </div>
          )}
          {intervals.length > 1 && interval && (
            <OptionSelect
              aria-label="Billing interval"
              options={intervals}
              value={interval}
              onChange={(next) => setPicks({ ...picks, interval: next })}
              className="ml-auto w-40 [&_button]:h-control-small [&_button]:text-table"
            />
          )}
        </div>
      )}
      <div className={gridClass}>
        {shown.map((plan) => (
          <PlanCard
            key={plan.id}
            plan={plan}
            isCurrent={plan.id === currentId}
            onChoose={() => setCheckout({ id: plan.id, open: true })}
          />
        ))}
      </div>
      <CheckoutDialog
        open={checkout.open}
        // A payment that ends late must not close the checkout of another plan.
        onOpenChange={() => setCheckout((now) => (now.id === checkout.id ? { ...now, open: false } : now))}
        plan={data.plans.find(({ id }) => id === checkout.id)}
        isCurrent={checkout.id === currentId}
        payment={payment}
      />
    </div>
  )
}

const PlanShapes = () => (
  <div aria-busy className="@container">
    <div className={gridClass}>
      {['1', '2', '3'].map((key) => (
        <Skeleton key={key} className="h-72 rounded-card" />
      ))}
    </div>
  </div>
)
