import { titleize } from '@/data/orders/order-wording'
import type { ActivityEntry } from './activity'

/** "shipping_fee" reads "Shipping fee", "customer_id" reads "Customer". */
export const fieldLabel = (field: string) => titleize(field.replace(/_id$/, '').replaceAll('_', ' '))

/** Names what changed: "Name, Price and 2 more". */
export function changeSummary({ changed_fields }: Partial<Pick<ActivityEntry, 'changed_fields'>>) {
  const [first = '', second, ...others] = Object.keys(changed_fields ?? {}).map(fieldLabel)
  if (!second) return first
  return others.length ? `${first}, ${second} and ${others.length} more` : `${first} and ${second}`
}

export function formatValue(value: unknown) {
  if (value === null || value === undefined || value === '') return 'empty'
  if (typeof value === 'boolean') return value ? 'Yes' : 'No'
  return typeof value === 'object' ? JSON.stringify(value) : String(value)
}

/** Who made the change. */
export const actorName = ({ user_name }: Pick<ActivityEntry, 'user_name'>) => user_name || 'System'

/** "Rafi Ahmed updated product". */
export const activityTitle = (entry: Pick<ActivityEntry, 'user_name' | 'event' | 'subject_type_label'>) =>
  `${actorName(entry)} ${entry.event} ${entry.subject_type_label.toLowerCase()}`

/** The record that was changed, by its number where it has no name. */
export const recordName = ({ subject_label, subject_id }: Pick<ActivityEntry, 'subject_label' | 'subject_id'>) =>
  subject_label || `#${subject_id}`
