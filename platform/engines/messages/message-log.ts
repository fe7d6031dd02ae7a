import type { NotificationLogEntry } from '@/data/settings/notification-log'
import type { Shop } from '../../core/world'

export const messageLog = (shop: Shop) => shop.table<NotificationLogEntry & { id: number }>('message-log')

type NewEntry = Pick<NotificationLogEntry, 'channel' | 'action' | 'body'> & Partial<NotificationLogEntry>

/** Writes down what was sent; with a status or an error of its own, what was not. */
export function logMessage(shop: Shop, entry: NewEntry) {
  const created_at = entry.created_at ?? shop.stamp()
  const isSent = (entry.status ?? 'sent') === 'sent'
  return messageLog(shop).add({
    recipient: null,
    subject: null,
    status: 'sent',
    error: null,
    ...entry,
    created_at,
    sent_at: isSent ? created_at : null,
  })
}
