import { Check, LoaderCircle } from 'lucide-react'
import { useState } from 'react'
import { type Plan, useCheckoutOptions } from '@/data/billing/billing'
import { formatPlanInterval, planOffer, planPrice } from '@/data/billing/billing-plans'
import type { useCreateStore } from '@/data/shell/stores'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { LoadFailed } from '@/ui/base/load-failed'
import { cn } from '@/ui/cn'
import { SheetFooter } from '@/ui/overlay/sheet'

interface PlanStepProps {
  name: string
  onBack: () => void
  /** Outlives this step, so that going back and forth after a lost answer makes no second store. */
  creation: ReturnType<typeof useCreateStore>
}

export function PlanStep({ name, onBack, creation }: PlanStepProps) {
  const options = useCheckoutOptions()
  const [chosen, setChosen] = useState<number | null>(null)
  // The page is about to leave: a second press would make a second store.
  const busy = creation.isPending || creation.isSuccess
  const plans = options.data?.plans.filter((plan) => Number(plan.price) > 0) ?? []

  return (
    <>
      {options.isPending && <LoaderCircle aria-label="Loading plans" className="mx-auto my-8 size-6 animate-spin" />}
      {options.isLoadingError && <LoadFailed what="The plans" form="notice" read={options} />}
      <div className="grid gap-3">
        {plans.map((plan) => (
          <PlanOption key={plan.id} plan={plan} selected={plan.id === chosen} onSelect={() => setChosen(plan.id)} />
        ))}
      </div>
      <SheetFooter>
        <Button variant="outline" disabled={busy} onClick={onBack}>
          Back
        </Button>
        <Button
          disabled={chosen === null}
          loading={busy}
          onClick={() => chosen !== null && creation.mutate({ name, plan_id: chosen })}
        >
          Create store
        </Button>
      </SheetFooter>
    </>
  )
}

interface PlanOptionProps {
  plan: Plan
  selected: boolean
  onSelect: () => void
}

function PlanOption({ plan, selected, onSelect }: PlanOptionProps) {
  const { name, price, interval, highlights } = plan
  const offer = planOffer(plan)
  return (
    <button
      type="button"
      aria-pressed={selected}
      onClick={onSelect}
      className={cn(
        'grid gap-1.5 rounded-card border p-4 text-start hover:border-border-strong',
        selected && 'border-primary ring-1 ring-primary hover:border-primary',
      )}
    >
      <span className="flex items-center gap-1.5 text-title-small font-semibold text-heading">
        {name}
        {selected && <Check aria-hidden className="size-4 text-primary" />}
      </span>
      <span className="flex flex-wrap items-baseline gap-2 tabular-nums">
        <span className="font-medium text-heading">
          ৳{planPrice(plan)}/{formatPlanInterval(interval)}
        </span>
        {offer && <s className="text-table text-muted-text">৳{price}</s>}
        {offer && <Badge variant="success">{offer}</Badge>}
      </span>
      {highlights.slice(0, 3).map((highlight) => (
        <span key={highlight} className="text-table text-muted-text">
          • {highlight}
        </span>
      ))}
    </button>
  )
}
