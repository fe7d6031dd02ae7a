import { ArrowRight } from 'lucide-react'
import type { ActivityEntry } from '@/data/insights/activity'
import { actorName, fieldLabel, formatValue } from '@/data/insights/activity-wording'
import { SectionLabel } from '@/ui/figures/section-label'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { EventBadge } from './event-badge'

/** One change in full: who made it and when, and each field with its value before and after. */
export const ActivityDetails = ({ entry }: { entry: ActivityEntry }) => (
  <div>
    <DetailRow label="Staff member" value={actorName(entry)} />
    <DetailRow label="Action" value={<EventBadge event={entry.event} />} />
    <DetailRow label="When" value={<SmartTimestamp date={entry.created_at} style="full" />} />
    <DetailRow label="IP address" value={entry.ip} />
    <section className="mt-4">
      <SectionLabel>Changes</SectionLabel>
      <Changes {...entry} />
    </section>
  </div>
)

const NOTHING: Partial<Record<ActivityEntry['event'], string>> = {
  created: 'The record was created here — there is no earlier value to compare against.',
  deleted: 'The record was deleted here.',
}

function Changes({ event, changed_fields }: ActivityEntry) {
  const fields = Object.entries(changed_fields ?? {})
  if (fields.length === 0) {
    return <p className="text-table text-muted-text">{NOTHING[event] ?? 'No field values changed.'}</p>
  }
  return (
    <dl className="divide-y rounded-control border">
      {fields.map(([field, change]) => (
        <div key={field} className="px-3 py-2">
          <dt className="text-label font-semibold tracking-[0.06em] text-muted-text uppercase">{fieldLabel(field)}</dt>
          <dd className="flex flex-wrap items-baseline gap-x-2 text-table wrap-anywhere">
            <del className="text-muted-text">{formatValue(change.old)}</del>
            <ArrowRight aria-hidden className="size-3.5 shrink-0 self-center text-muted-text" />
            <ins className="font-medium text-heading no-underline">{formatValue(change.new)}</ins>
          </dd>
        </div>
      ))}
    </dl>
  )
}
