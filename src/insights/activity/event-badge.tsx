import type { ActivityEntry } from '@/data/insights/activity'
import { Badge, type BadgeVariant } from '@/ui/base/badge'
import { categoryLabel } from '@/ui/format'

const EVENTS: Record<ActivityEntry['event'], { label: string; variant: BadgeVariant }> = {
  created: { label: 'Created', variant: 'success' },
  updated: { label: 'Updated', variant: 'default' },
  deleted: { label: 'Deleted', variant: 'destructive' },
  restored: { label: 'Restored', variant: 'warning' },
}

export const EVENT_OPTIONS = Object.entries(EVENTS).map(([value, { label }]) => ({ value, label }))

/** One that is new here shows its own word. */
export const EventBadge = ({ event }: Pick<ActivityEntry, 'event'>) => (
  <Badge variant={EVENTS[event]?.variant ?? 'secondary'}>{EVENTS[event]?.label ?? categoryLabel(event)}</Badge>
)
