import { useQuery } from '@tanstack/react-query'
import { type List, useChange } from '@/data/query'
import { get, post } from '@/lib/api'
import type { NotificationReference } from '@/lib/notifications'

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
    queryFn: () => get<List<Notification>>('/v1/notifications'),
  })

export const useMarkNotificationRead = () =>
  useChange((id: number) => post(`/v1/notifications/${id}/read`), [['notifications']])
