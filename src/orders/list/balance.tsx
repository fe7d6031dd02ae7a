import { creditOf } from '@/data/orders/order-figures'
import type { OrderRow } from '@/data/orders/orders'
import { isOwing } from '@/orders/order-facts'
import { isOwed } from '@/payments/payment-lines'
import { formatCurrency } from '@/ui/format'

/** What is left between shop and buyer: money that is due, or that was paid too much. */
export function Balance({ order, settled = 'text-muted-text' }: { order: OrderRow; settled?: string }) {
  if (isOwing(order)) return <span className="text-destructive">{formatCurrency(order.due)} due</span>
  const overpaid = creditOf(order)
  if (isOwed(overpaid)) return <span className="text-warning-strong">{formatCurrency(overpaid)} too much</span>
  return <span className={settled}>Settled</span>
}
