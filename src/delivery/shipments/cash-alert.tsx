import type { Consignment } from '@/data/delivery/consignments'
import { changedCash } from '@/data/delivery/delivery-rules'
import type { Order } from '@/data/orders/orders'
import { Alert } from '@/ui/base/alert'
import { formatExactCurrency } from '@/ui/format'

interface CashAlertProps {
  parcel: Consignment | undefined
  order: Pick<Order, 'due' | 'due_date' | 'archived_at' | 'status'>
}

/** Warns before a buyer pays at the door what he doesn't owe any more, or too little. */
export function CashAlert({ parcel, order }: CashAlertProps) {
  const cash = parcel && changedCash(parcel, order)
  if (cash === undefined) return null
  return (
    <Alert variant="warning">
      The courier was told to collect {formatExactCurrency(parcel?.cod_amount)}, but by now it should be{' '}
      {formatExactCurrency(cash)}. Tell the courier, or cancel the shipment
      {order.status !== 'refunded' && ' and dispatch the order again'}.
    </Alert>
  )
}
