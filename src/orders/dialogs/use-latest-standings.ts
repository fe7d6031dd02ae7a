import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { type OrderRow, SALES, useLatestOrders } from '@/data/orders/orders'
import { reload } from '@/data/query'
import { newsOf, sortOut, standingOf } from '@/orders/standing'
import { useBeginAtOpening } from '@/ui/overlay/begin-at-opening'

/**
 * The orders that a question is about, as its user saw them when it was opened, and what `useRecordForm` needs to read them
 * anew: at the opening, which doesn't wait for that, and once more before anything is sent.
 */
export function useLatestStandings(open: boolean, orders: OrderRow[]) {
  const cache = useQueryClient()
  const [seen, setSeen] = useState(orders)
  useBeginAtOpening(open, () => setSeen(orders))
  const stored = useLatestOrders(seen.map(({ id }) => id))
  const refetch = async () => {
    const { data, isSuccess, error } = await stored.refetch()
    const unread = seen.filter(({ id }) => data?.unread.includes(id))
    const now = data && [
      ...data.orders.map(standingOf),
      ...unread.map((order) => ({ ...standingOf(order), isUnread: true })),
    ]
    // The page behind the question is out of date, too.
    if (now && sortOut(seen, now, newsOf).left.length > 0) void reload(cache, SALES)
    return { data: now, isSuccess, error }
  }
  return { seen, latest: { fill: 'untouched' as const, read: { data: undefined, refetch } } }
}
