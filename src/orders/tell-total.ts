import { toast } from '@/lib/toast'
import { formatExactCurrency } from '@/ui/format'

/** Says what an order has become: taxes, discounts and the delivery charge follow by themselves what is changed. */
export function tellTotal(before: string, now = before) {
  if (now !== before) toast.info(`The order now comes to ${formatExactCurrency(now)}.`, { id: 'order-total' })
}
