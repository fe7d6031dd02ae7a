import { CircleDot, type LucideIcon, Pencil, Plus, RotateCcw, Trash2 } from 'lucide-react'
import type { Tone } from './notification-kinds'

interface Sign {
  icon: LucideIcon
  tone: Tone
}

const SIGNS: Record<string, Sign> = {
  created: { icon: Plus, tone: 'success' },
  updated: { icon: Pencil, tone: 'info' },
  deleted: { icon: Trash2, tone: 'destructive' },
  restored: { icon: RotateCcw, tone: 'warning' },
}

/** The sign of an event; those that are new here share one. */
export const signOf = (event: string): Sign => SIGNS[event] ?? { icon: CircleDot, tone: 'info' }
