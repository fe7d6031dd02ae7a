/*
 * Gives each order status its colours, so that lists and drawings show the same status in one hue.
 * lookOf is the only way in; LOOKS itself is not exported.
 */
import type { OrderStatus } from '@/data/orders/order-status'

const VIOLET =
  'bg-[color-mix(in_oklab,var(--card)_86%,var(--chart-5))] text-[color-mix(in_oklab,var(--chart-5)_78%,var(--heading))]'

/** The soft ground of a status's chip, and the full colour of its part of a drawing. */
const LOOKS: Record<OrderStatus, { chip: string; color: string }> = {
  pending: { chip: 'bg-warning-soft text-warning-strong', color: 'var(--warning)' },
  processing: { chip: 'bg-primary-soft text-primary-strong', color: 'var(--primary)' },
  completed: { chip: 'bg-success-soft text-success-strong', color: 'var(--success)' },
  cancelled: { chip: 'bg-destructive-soft text-destructive-strong', color: 'var(--destructive)' },
  refunded: { chip: VIOLET, color: 'var(--chart-5)' },
  draft: { chip: 'bg-secondary text-text', color: 'var(--muted-text)' },
}

/**
 * The cast widens the key to any string, so a status outside OrderStatus finds nothing and gets
 * the muted look instead of failing.
 */
export const lookOf = (status: string) =>
  (LOOKS as Partial<Record<string, (typeof LOOKS)[OrderStatus]>>)[status] ?? {
    chip: 'bg-muted text-text',
    color: 'var(--muted-text)',
  }
