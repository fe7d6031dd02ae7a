import { useEffect, useRef } from 'react'
import { type Order, type OrderId, useOrder } from '@/data/orders/orders'
import { toast } from '@/lib/toast'
import { formatExactCurrency } from '@/ui/format'

/** Says what an order has become: taxes, discounts and the delivery charge follow by themselves what is changed. */
function tellTotal(before: string, now = before) {
  if (now !== before) toast.info(`The order now comes to ${formatExactCurrency(now)}.`, { id: 'order-total' })
}

/** Says so after a change of an order whose sums are out of sight. */
export function useTellTotal(id: OrderId) {
  const read = useOrder(id)
  const before = read.data?.data.total
  return async () => {
    if (before) tellTotal(before, (await read.refetch()).data?.data.total)
  }
}

/** Says so of an order that is on screen. */
export function useToldTotal({ id, total }: Order) {
  const told = useRef({ id, total })
  useEffect(() => {
    if (told.current.id === id) tellTotal(told.current.total, total)
    told.current = { id, total }
  }, [id, total])
}
