/** What a notification is about. */
export interface NotificationReference {
  reference_type?: string | null
  /** A number, or the same as text. */
  reference_id?: number | string | null
}

/** The page that shows what a notification is about, or null. */
export function notificationHref({ reference_type, reference_id }: NotificationReference) {
  const id = Number(reference_id)
  if (!Number.isSafeInteger(id) || id <= 0) return null
  if (reference_type === 'order') return `/dashboard/orders/detail?id=${id}`
  if (reference_type === 'payment_link') return '/dashboard/accounting/payment-links'
  return null
}
