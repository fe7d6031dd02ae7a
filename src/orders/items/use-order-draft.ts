import { useState } from 'react'
import { layOver } from '@/data/lay-over'
import type { Order } from '@/data/orders/orders'
import { type AppliedCoupon, draftChanges, draftOf, isChanged, type OrderDraft } from './order-draft'

/**
 * What the user is making of an order. Only the changes are kept: a reload neither loses them nor leaves old lines or
 * sums on screen.
 */
export function useOrderDraft(order: Order, coupon: AppliedCoupon | null) {
  const [edit, setEdit] = useState<{ from: OrderDraft; to: OrderDraft }>()
  const editOf = (stored: OrderDraft) => (edit ? layOver(stored, edit.from, edit.to) : stored)
  const stored = draftOf(order, coupon)
  const draft = editOf(stored)
  return {
    stored,
    draft,
    isChanged: isChanged(draft, stored),
    change: (changes: Partial<OrderDraft>) => {
      const to = { ...draft, ...changes }
      setEdit(isChanged(to, stored) ? { from: stored, to } : undefined)
    },
    reset: () => setEdit(undefined),
    /** What has to be sent for the order as it is by now. */
    changesTo: (now = order, applied = coupon) => {
      const stored = draftOf(now, applied)
      return draftChanges(editOf(stored), stored, applied)
    },
  }
}
