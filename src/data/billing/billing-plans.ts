import type { Plan } from './billing'

/** The order in which plan intervals are offered. */
export const PLAN_INTERVAL_ORDER = [
  'daily',
  '2_days',
  '3_days',
  '5_days',
  'weekly',
  'monthly',
  'quarterly',
  'half_yearly',
  'yearly',
  'free',
] as const

export type PlanInterval = (typeof PLAN_INTERVAL_ORDER)[number]

export const formatPlanInterval = (interval: string) => interval.replaceAll('_', ' ')

/** What the plan costs now. An offer may be as low as "0.00". */
export const planPrice = ({ price, discount_price }: Pick<Plan, 'price' | 'discount_price'>) => discount_price ?? price

/** "Launch offer • 20% off"; nothing while the plan has its list price. */
export const planOffer = ({
  discount_price,
  discount_label,
  discount_percent,
}: Pick<Plan, 'discount_price' | 'discount_label' | 'discount_percent'>) =>
  discount_price == null ? undefined : [discount_label, `${discount_percent}% off`].filter(Boolean).join(' • ')
