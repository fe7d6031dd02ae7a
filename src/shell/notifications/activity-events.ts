import { CircleDot, type LucideIcon, Pencil, Plus, RotateCcw, Trash2 } from 'lucide-react'
import type { ActivityEntry } from '@/data/insights/activity'
import type { BadgeVariant } from '@/ui/base/badge'
import { categoryLabel } from '@/ui/format'
import type { Tone } from './notification-kinds'

interface ActivityEvent {
  icon: LucideIcon
  tone: Tone
  label: string
  badge: BadgeVariant
}

const ACTIVITY_EVENTS: Record<string, ActivityEvent> = {
  created: { icon: Plus, tone: 'success', label: 'Created', badge: 'success' },
  updated: { icon: Pencil, tone: 'info', label: 'Updated', badge: 'default' },
  deleted: { icon: Trash2, tone: 'destructive', label: 'Deleted', badge: 'destructive' },
  restored: { icon: RotateCcw, tone: 'warning', label: 'Restored', badge: 'warning' },
}

/** How an event looks; one that is new here shows its own word. */
export const eventOf = (event: string): ActivityEvent =>
  ACTIVITY_EVENTS[event] ?? { icon: CircleDot, tone: 'info', label: categoryLabel(event), badge: 'secondary' }

/** "Rafi Ahmed updated product". */
export const activityTitle = ({ user_name, event, subject_type_label }: ActivityEntry) =>
  `${user_name ?? 'System'} ${event} ${subject_type_label.toLowerCase()}`
