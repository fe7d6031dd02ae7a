import { TriangleAlert } from 'lucide-react'
import type { Consignment } from '@/data/delivery/consignments'
import { collectsOther } from '@/data/delivery/delivery-rules'
import type { Amount } from '@/lib/money'
import { Alert, AlertDescription } from '@/ui/base/alert'
import { formatExactCurrency } from '@/ui/format'

interface CashAlertProps {
  parcel: Consignment | undefined
  /** What its order owes. */
  due: Amount
}

/** Warns before a buyer pays at the door what he doesn't owe any more, or too little. */
export function CashAlert({ parcel, due }: CashAlertProps) {
  if (!parcel || !collectsOther(parcel, due)) return null
  return (
    <Alert variant="warning">
      <TriangleAlert aria-hidden />
      <AlertDescription>
        The courier was told to collect {formatExactCurrency(parcel.cod_amount)}, but by now this order owes{' '}
        {formatExactCurrency(due)}. Tell the courier, or cancel the shipment and dispatch the order again.
      </AlertDescription>
    </Alert>
  )
}
