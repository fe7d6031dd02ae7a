/*
 * Holds the labels and badge colours for claims, shared by the status tabs and the cards.
 */
import type { ManualPaymentClaim } from '@/data/payments/payment-claims'
import type { BadgeVariant } from '@/ui/base/badge'

interface ClaimStatus {
  value: ManualPaymentClaim['status']
  label: string
  variant: BadgeVariant
}

/**
 * The tabs follow this order, and the cards search it by value, so each status should stand here
 * once.
 */
export const CLAIM_STATUSES: ClaimStatus[] = [
  { value: 'pending', label: 'Pending', variant: 'warning' },
  { value: 'approved', label: 'Approved', variant: 'success' },
  { value: 'rejected', label: 'Rejected', variant: 'destructive' },
]

/** Where the payment was taken. */
export const CLAIM_CONTEXTS: Record<ManualPaymentClaim['context'], string> = {
  pos: 'POS sale',
  income: 'Income',
  expense: 'Expense',
  order_payment: 'Order payment',
  payment_link: 'Payment link',
}
