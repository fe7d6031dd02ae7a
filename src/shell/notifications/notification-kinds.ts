import {
  Ban,
  Bell,
  CreditCard,
  KeyRound,
  Link,
  ListChecks,
  type LucideIcon,
  PackageOpen,
  PartyPopper,
  RotateCcw,
  ShoppingBag,
  Truck,
  Undo2,
} from 'lucide-react'
import type { Notification } from '@/data/shell/notifications'

export type Tone = 'primary' | 'success' | 'info' | 'warning' | 'destructive'

export const TONE_STYLES: Record<Tone, { text: string; bar: string }> = {
  primary: { text: 'text-primary', bar: 'bg-primary' },
  success: { text: 'text-success', bar: 'bg-success' },
  info: { text: 'text-info', bar: 'bg-info' },
  warning: { text: 'text-warning', bar: 'bg-warning' },
  destructive: { text: 'text-destructive', bar: 'bg-destructive' },
}

export type Category = 'orders' | 'payments' | 'account'

const CATEGORY_TONES: Record<Category, Tone> = { orders: 'primary', payments: 'success', account: 'info' }

/** The filters, in their order. */
export const NOTIFICATION_CATEGORIES: { key: Category | 'all'; label: string }[] = [
  { key: 'all', label: 'All' },
  { key: 'orders', label: 'Orders' },
  { key: 'payments', label: 'Payments' },
  { key: 'account', label: 'Account' },
]

interface Kind {
  icon: LucideIcon
  category: Category
  /** Absent where the category's tone holds. */
  tone?: Tone
}

const NOTIFICATION_ACTIONS: Record<string, Kind> = {
  'order.placed': { icon: ShoppingBag, category: 'orders' },
  'order.cancelled': { icon: Ban, category: 'orders', tone: 'destructive' },
  'order.fulfilled': { icon: Truck, category: 'orders' },
  'order.partially_delivered': { icon: PackageOpen, category: 'orders', tone: 'warning' },
  'order.returned': { icon: Undo2, category: 'orders', tone: 'destructive' },
  'order.refunded': { icon: RotateCcw, category: 'payments', tone: 'destructive' },
  'order_link.requested': { icon: Link, category: 'orders' },
  'payment.received': { icon: CreditCard, category: 'payments' },
  'payment_link.requested': { icon: Link, category: 'payments' },
  'payment_link.paid': { icon: CreditCard, category: 'payments' },
  'store.welcome': { icon: PartyPopper, category: 'account' },
  'store.setup_guide': { icon: ListChecks, category: 'account' },
  'otp.requested': { icon: KeyRound, category: 'account' },
}

const UNKNOWN: Kind = { icon: Bell, category: 'account' }

/** How a notification looks and where it belongs; unknown ones are about the account. */
export function kindOf({ action }: Pick<Notification, 'action'>) {
  const kind = NOTIFICATION_ACTIONS[action] ?? UNKNOWN
  return { ...kind, tone: kind.tone ?? CATEGORY_TONES[kind.category] }
}

export const isIn =
  (category: Category | 'all') =>
  ({ action }: Notification) =>
    category === 'all' || (NOTIFICATION_ACTIONS[action] ?? UNKNOWN).category === category

export const isUnread = (notification: Notification) => !notification.read_at
