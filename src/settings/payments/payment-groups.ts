/*
 * Static tables behind the payment settings, with no logic of their own. A method's type picks its
 * group through GROUP_OF, the group's key picks its heading, icon and empty text, and
 * CONTEXT_WORDS names the places where a method can be offered. Since they are Records over
 * unions, a new type, group or flag doesn't compile until it has an entry here.
 */
import { Banknote, Landmark, type LucideIcon, Wallet } from 'lucide-react'
import type { ContextFlag } from '@/data/payments/payment-contexts'
import type { PaymentMethod } from '@/data/payments/payment-methods'

/**
 * Four method types share these three groups: cash and cod both stand under builtin.
 */
type GroupKey = 'builtin' | 'manual' | 'gateway'

/** In which group of the settings each type of method stands. */
export const GROUP_OF: Record<PaymentMethod['type'], GroupKey> = {
  cash: 'builtin',
  cod: 'builtin',
  manual: 'manual',
  gateway: 'gateway',
}

interface PaymentGroup {
  title: string
  description: string
  icon: LucideIcon
  /** What an empty group says to do. */
  hint?: string
}

/** In their order on the page. */
export const PAYMENT_GROUPS: Record<GroupKey, PaymentGroup> = {
  builtin: {
    title: 'Cash & cash on delivery',
    description: 'Built in to every store — rename them and choose where each is offered, but they cannot be removed.',
    icon: Banknote,
  },
  manual: {
    title: 'Manual accounts',
    description: 'Your own bank and MFS accounts that customers transfer to.',
    icon: Landmark,
  },
  gateway: {
    title: 'Gateways',
    description: 'Installed gateways. Install, credentials and sandbox/live are on the Addons page.',
    icon: Wallet,
    hint: 'Install a gateway from the Addons page to configure it here.',
  },
}

/**
 * The method form words the same flags in a table of its own, so a place that is renamed has to
 * change in both.
 */
export const CONTEXT_WORDS: Record<ContextFlag, { name: string; hint: string }> = {
  context_pos: { name: 'POS', hint: 'Tender options at the register' },
  context_online_order: { name: 'Online checkout', hint: 'Shown to customers at storefront checkout' },
  context_payment_link: { name: 'Payment links', hint: 'Offered on links you send to customers' },
  context_income: { name: 'Income entry', hint: 'Selectable when recording income' },
}
