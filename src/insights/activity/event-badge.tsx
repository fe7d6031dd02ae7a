import type { ActivityEntry } from '@/data/insights/activity'
import { Badge, type BadgeVariant } from '@/ui/base/badge'

const EVENTS: Record<ActivityEntry['event'], { label: string; variant: BadgeVariant }> = {
  created: { label: 'Created', variant: 'success' },
  updated: { label: 'Updated', variant: 'default' },
  deleted: { label: 'Deleted', variant: 'destructive' },
  restored: { label: 'Restored', variant: 'warning' },
}

export const EVENT_OPTIONS = Object.entries(EVENTS).map(([value, { label }]) => ({ value, label }))

export const EventBadge = ({ event }: Pick<ActivityEntry, 'event'>) => (
  <Badge variant={EVENTS[event]?.variant}>{EVENTS[event]?.label ?? event}</Badge>
)
