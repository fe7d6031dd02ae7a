import { OPENING } from '@/data/books/accounting'

/** Where a movement of money is corrected that another record has posted. */
export function fixLinkOf(reference: string | null) {
  if (reference == null || reference === OPENING) return null
  // What a courier kept of a payout is what it was.
  if (/^COD-\d+$/.test(reference)) return null
  const purchase = /^PO-(\d+)$/.exec(reference)?.[1]
  if (purchase) return { label: `Fix in PO #${purchase}`, href: `/dashboard/purchase-orders?id=${purchase}` }
  if (/^ADJ-\d+$/.test(reference)) {
    return { label: 'Fix in stock adjustment', href: '/dashboard/inventory/adjustments' }
  }
  return { label: `Fix in order #${reference}`, href: '/dashboard/orders' }
}
