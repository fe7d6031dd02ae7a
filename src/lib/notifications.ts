import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { get, post } from './api'

/** What a notification is about. */
export interface NotificationReference {
  reference_type?: string | null
  /** A number, or the same as text. */
  reference_id?: number | string | null
}

export interface Notification extends NotificationReference {
  id: number
  /** The event's code, "order.placed". */
  action: string
  body: string
  created_at: string
  /** Null while nobody has read it. */
  read_at: string | null
}

export const useNotifications = () =>
  useQuery({
    queryKey: ['notifications'],
    queryFn: () => get<{ data: Notification[] }>('/v1/notifications'),
  })

export function useMarkNotificationRead() {
  const cache = useQueryClient()
  return useMutation({
    mutationFn: (id: number) => post(`/v1/notifications/${id}/read`),
    onSuccess: () => cache.invalidateQueries({ queryKey: ['notifications'] }),
  })
}

/** The page that shows what a notification is about, or null. */
export function notificationHref({ reference_type, reference_id }: NotificationReference) {
  const id = Number(reference_id)
  if (!Number.isSafeInteger(id) || id <= 0) return null
  if (reference_type === 'order') return `/dashboard/orders/detail?id=${id}`
  if (reference_type === 'payment_link') return '/dashboard/accounting/payment-links'
  return null
}
