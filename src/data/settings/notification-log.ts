import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { fullQueryString } from '@/data/query'
import { get } from '@/lib/api'

export interface NotificationLogEntry {
  created_at: string
  /** Null while it has not left, or never will. */
  sent_at: string | null
  channel: 'sms' | 'email' | 'realtime' | 'push'
  action: string
  recipient: string | null
  subject: string | null
  /** Null where the text is nobody's business, as with one-time codes. */
  body: string | null
  status: 'sent' | 'failed' | 'skipped'
  /** Why it failed or was skipped. */
  error: string | null
}

export interface NotificationLogPage {
  data: NotificationLogEntry[]
  last_page?: number
  total?: number
}

export interface NotificationLogFilters {
  search: string
  channel?: NotificationLogEntry['channel']
  status?: NotificationLogEntry['status']
  from?: string
  to?: string
}

export const useNotificationLog = (page: number, per_page: number, filters: NotificationLogFilters) =>
  useQuery({
    queryKey: ['notification-logs', page, per_page, filters],
    queryFn: () => get<NotificationLogPage>(`/v1/notifications/logs${fullQueryString({ page, per_page, ...filters })}`),
    placeholderData: keepPreviousData,
  })
