/*
 * Shows a delivery status as a coloured badge, the same in the log's table and in its sheet.
 */
import type { NotificationLogEntry } from '@/data/settings/notification-log'
import { Badge } from '@/ui/base/badge'

/**
 * The literal types let the compiler check each tone against the badge's variants.
 */
const TONES = { sent: 'success', failed: 'destructive', skipped: 'warning' } as const

export const MessageStatus = ({ status }: Pick<NotificationLogEntry, 'status'>) => (
  <Badge variant={TONES[status]} className="capitalize">
    {status}
  </Badge>
)
