/*
 * Describes the tabs of the order settings as data: what they are called, what the card says above
 * them, and which settings they save. The page builds its tab list from this table and hands the
 * selected entry's keys and label to the save.
 */
import type { StoreSettings } from '@/data/settings/settings-defaults'

/**
 * A new id needs an entry in `ORDER_TABS` and a `TabsContent` with the same value in the page; the
 * compiler notices neither omission.
 */
export type OrderTab = 'pos' | 'numbering' | 'credit' | 'duplicates'

interface TabFacts {
  value: OrderTab
  label: string
  title: string
  description: string
  /** What a save of this tab is called. */
  savedLabel: string
  /**
   * Typed against `StoreSettings`, so a misspelt key does not compile.
   */
  keys: (keyof StoreSettings)[]
}

/**
 * Listed in the order in which the tabs appear.
 */
export const ORDER_TABS: TabFacts[] = [
  {
    value: 'pos',
    label: 'Point of sale',
    title: 'Point of sale',
    description: 'Defaults applied to every sale rung up at the counter.',
    savedLabel: 'POS defaults',
    keys: ['pos_default_fulfillment_type', 'pos_require_open_register'],
  },
  {
    value: 'numbering',
    label: 'Order numbering',
    title: 'Order numbering',
    description: 'Shapes the order/invoice number shown to customers instead of the internal order id.',
    savedLabel: 'Order numbering',
    keys: ['invoice_number_strategy', 'invoice_number_prefix', 'invoice_number_digits', 'invoice_number_reset_period'],
  },
  {
    value: 'credit',
    label: 'Customer credit',
    title: 'Customer credit',
    description: 'How much unpaid balance a customer may carry.',
    savedLabel: 'Customer credit',
    keys: ['default_customer_credit_limit'],
  },
  {
    value: 'duplicates',
    label: 'Duplicates',
    title: 'Duplicate order detection',
    description: 'Catches the same order placed twice by mistake.',
    savedLabel: 'Duplicate detection',
    keys: [
      'duplicate_detection_enabled',
      'duplicate_time_window_minutes',
      'duplicate_match_items',
      'duplicate_match_amount',
    ],
  },
]
