import { useState } from 'react'
import type { Order } from '@/data/orders'
import { type AppliedCoupon, draftOf, isChanged, type OrderDraft } from './order-draft'

/**
 * What the user is making of an order. It is kept only while it differs from the stored order: a reload then neither
 * loses the user's changes nor leaves old lines on screen.
 */
export function useOrderDraft(order: Order, coupon: AppliedCoupon | null) {
  const [edited, setEdited] = useState<OrderDraft>()
  const stored = draftOf(order, coupon)
  const draft = edited ?? stored
  return {
    stored,
    draft,
    isChanged: edited !== undefined && isChanged(edited, stored),
    change: (changes: Partial<OrderDraft>) => {
      const next = { ...draft, ...changes }
      setEdited(isChanged(next, stored) ? next : undefined)
    },
    reset: () => setEdited(undefined),
  }
}
