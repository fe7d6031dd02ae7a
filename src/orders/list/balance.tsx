import type { Consignment } from '@/data/delivery/consignments'
import { changedCash } from '@/data/delivery/delivery-rules'
import { creditOf } from '@/data/orders/order-figures'
import type { OrderRow } from '@/data/orders/orders'
import { isOwing } from '@/orders/order-facts'
import { isOwed } from '@/payments/payment-lines'
import { formatCurrency } from '@/ui/format'

interface BalanceProps {
  order: OrderRow
  parcel?: Consignment
  settled?: string
}

/** What is left between shop and buyer: money that is due, or that was paid too much. */
export function Balance({ order, parcel, settled = 'text-muted-text' }: BalanceProps) {
  if (isOwing(order)) return <span className="text-destructive">{formatCurrency(order.due)} due</span>
  const overpaid = creditOf(order)
  if (isOwed(overpaid)) return <span className="text-warning-strong">{formatCurrency(overpaid)} too much</span>
  // Its buyer has paid while the parcel was on its way.
  if (parcel && changedCash(parcel, order))
    return <span className="text-warning-strong">Courier collects {formatCurrency(parcel.cod_amount)}</span>
  return <span className={settled}>Settled</span>
}
