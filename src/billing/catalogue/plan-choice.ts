import type { Plan } from '@/data/billing/billing'
import { PLAN_INTERVAL_ORDER, type PlanInterval } from '@/data/billing/billing-plans'

const OTHER = 'Other'

const categoryOf = (plan?: Plan) => plan?.category || OTHER

/** What the user has picked; what is no longer offered is passed over. */
export interface PlanPicks {
  category?: string
  interval?: PlanInterval
}

/** Each category once, as the last of its plans describes it. Plans without one come last. */
function listCategories(plans: Plan[]) {
  const found = new Map(plans.map((plan) => [categoryOf(plan), plan]))
  return [...found]
    .map(([name, { category_order, category_badge }]) => ({
      name,
      order: name === OTHER ? Number.POSITIVE_INFINITY : (category_order ?? 0),
      badge: category_badge,
    }))
    .sort((a, b) => (a.order === b.order ? a.name.localeCompare(b.name) : a.order - b.order))
}

/** Which plans are shown, and between which others one can choose. */
export function choosePlans(plans: Plan[], current: Plan | undefined, picks: PlanPicks = {}) {
  const categories = listCategories(plans)
  const category = [picks.category, categoryOf(current), categories[0]?.name].find((name) =>
    categories.some((one) => one.name === name),
  )
  const inCategory = plans.filter((plan) => categoryOf(plan) === category)
  const intervals = PLAN_INTERVAL_ORDER.flatMap((value) => {
    const plan = inCategory.find((one) => one.interval === value)
    return plan ? [{ value, label: plan.interval_label || value }] : []
  })
  const interval = [picks.interval, current?.interval, 'monthly', intervals[0]?.value].find((value) =>
    intervals.some((one) => one.value === value),
  ) as PlanInterval | undefined
  return { categories, category, intervals, interval, shown: inCategory.filter((plan) => plan.interval === interval) }
}
