/*
 * Compares a record before and after a change and adds one entry to the shop's `activity` table
 * with what differs. The user comes from the call and may be absent; the entry then carries nulls
 * for id and name.
 */
import type { ActivityEntry } from '@/data/insights/activity'
import type { Call } from './call'
import type { Shop } from './world'

export const activity = (shop: Shop) => shop.table<ActivityEntry & { user_id: number | null }>('activity')

const SECRET = /password|secret|token|credential|api_key/i

/** Writes a change into the audit trail with the old and the new value of each changed field, secrets left out. */
export function trail(
  call: Pick<Call, 'shop'> & Partial<Pick<Call, 'user'>>,
  event: ActivityEntry['event'],
  subject: { type: string; id: number; label?: string | null },
  before: object = {},
  after: object = {},
) {
  const old = before as Record<string, unknown>
  const changed_fields: ActivityEntry['changed_fields'] = {}
  for (const [field, value] of Object.entries(after)) {
    // Comparing as JSON lets arrays and objects with equal content count as unchanged. A field
    // absent from `after` is not looked at, so a partial update lists only what it sent.
    if (value === undefined || SECRET.test(field) || JSON.stringify(old[field]) === JSON.stringify(value)) continue
    changed_fields[field] = { old: old[field] ?? null, new: value }
  }
  // Other events are written even with no changed fields.
  if (event === 'updated' && Object.keys(changed_fields).length === 0) return
  activity(call.shop).add({
    created_at: call.shop.stamp(),
    user_id: call.user?.id ?? null,
    user_name: call.user?.name ?? null,
    event,
    subject_type: subject.type,
    subject_type_label: subject.type.replaceAll('_', ' ').replace(/^./, (letter) => letter.toUpperCase()),
    subject_id: subject.id,
    subject_label: subject.label ?? null,
    changed_fields,
    ip: '127.0.0.1',
  })
}
