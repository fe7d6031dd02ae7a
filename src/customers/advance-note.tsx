import { useCustomer } from '@/data/customers/customers'
import { isOwed } from '@/payments/payment-lines'
import { formatExactCurrency } from '@/ui/format'

/** Stands where money is collected from a customer who has paid ahead, or too much. */
export function AdvanceNote({ customerId }: { customerId?: number | null }) {
  const advance = useCustomer(customerId).data?.meta?.paid_ahead
  if (!isOwed(advance)) return null
  return <p className="text-table text-warning-strong">{formatExactCurrency(advance)} of his is kept as an advance.</p>
}
