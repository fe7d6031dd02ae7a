import { ArrowRight } from 'lucide-react'
import type { ActivityEntry } from '@/data/insights/activity'
import { fieldLabel, formatValue } from '@/data/insights/activity-wording'
import { Badge } from '@/ui/base/badge'
import { cn } from '@/ui/cn'
import { DetailRow } from '@/ui/overlay/detail-sheet'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { activityTitle, eventOf } from './activity-events'
import { TONE_STYLES } from './notification-kinds'

interface ActivityDetailDialogProps {
  entry: ActivityEntry | null
  onClose: () => void
}

export const ActivityDetailDialog = ({ entry, onClose }: ActivityDetailDialogProps) => (
  <Dialog open={entry !== null} onOpenChange={onClose}>
    <DialogContent>{entry && <Details entry={entry} />}</DialogContent>
  </Dialog>
)

function Details({ entry }: { entry: ActivityEntry }) {
  const { icon: Icon, tone, label, badge } = eventOf(entry.event)
  return (
    <>
      <DialogHeader>
        <DialogTitle className="flex items-start gap-2">
          <Icon aria-hidden strokeWidth={1.75} className={cn('mt-1 size-4 shrink-0', TONE_STYLES[tone].text)} />
          {activityTitle(entry)}
        </DialogTitle>
        <DialogDescription>
          {entry.subject_type_label} · {entry.subject_label ?? `#${entry.subject_id}`}
        </DialogDescription>
      </DialogHeader>
      <div>
        <DetailRow label="Staff member" value={entry.user_name ?? 'System'} />
        <DetailRow label="Action" value={<Badge variant={badge}>{label}</Badge>} />
        <DetailRow label="When" value={<SmartTimestamp date={entry.created_at} style="full" />} />
        <DetailRow label="IP address" value={entry.ip} />
      </div>
      <Changes entry={entry} />
    </>
  )
}

const NOTHING_CHANGED: Record<string, string> = {
  created: 'The record was created here — there is no earlier value to compare against.',
  deleted: 'The record was deleted here.',
}

function Changes({ entry }: { entry: ActivityEntry }) {
  const changes = Object.entries(entry.changed_fields ?? {})
  return (
    <section className="grid gap-2">
      <h3 className="font-semibold text-heading">Changes</h3>
      {changes.length === 0 && (
        <p className="text-table text-muted-text">{NOTHING_CHANGED[entry.event] ?? 'No field values changed.'}</p>
      )}
      {changes.map(([field, change]) => (
        <div key={field} className="rounded-control bg-muted px-3 py-2 text-table">
          <p className="text-small text-muted-text">{fieldLabel(field)}</p>
          <p className="flex flex-wrap items-center gap-x-2 wrap-anywhere">
            <s className="text-muted-text">{formatValue(change.old)}</s>
            <ArrowRight aria-label="to" className="size-3.5 shrink-0 text-muted-text" />
            <span className="font-medium text-heading">{formatValue(change.new)}</span>
          </p>
        </div>
      ))}
    </section>
  )
}
