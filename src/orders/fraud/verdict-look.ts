import { type LucideIcon, ShieldAlert, ShieldCheck, ShieldQuestionMark, ShieldX } from 'lucide-react'
import type { BadgeVariant } from '@/ui/base/badge'
import type { VerdictKey } from './verdict'

interface VerdictLook {
  icon: LucideIcon
  /** In a list cell. */
  label: string
  badge: BadgeVariant
  /** On the order itself. */
  title: string
  tone: string
}

export const VERDICT_LOOKS: Record<VerdictKey, VerdictLook> = {
  low: {
    icon: ShieldCheck,
    label: 'Safe',
    badge: 'success',
    title: 'Safe · OK to ship',
    tone: 'bg-success-soft text-success-strong',
  },
  medium: {
    icon: ShieldAlert,
    label: 'Caution',
    badge: 'warning',
    title: 'Caution · confirm before shipping',
    tone: 'bg-warning-soft text-warning-strong',
  },
  high: {
    icon: ShieldAlert,
    label: 'High risk',
    badge: 'destructive',
    title: 'High risk · take advance payment',
    tone: 'bg-destructive-soft text-destructive-strong',
  },
  insufficient_data: {
    icon: ShieldQuestionMark,
    label: 'No history',
    badge: 'outline',
    title: 'Not enough data',
    tone: 'bg-muted text-text',
  },
  failed: {
    icon: ShieldX,
    label: 'Check failed',
    badge: 'outline',
    title: 'Check unavailable',
    tone: 'bg-muted text-text',
  },
}
