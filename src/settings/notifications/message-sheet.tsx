/*
 * Shows a single log entry in a side sheet: its status and times, the reason if there is one, and
 * the text. It fetches nothing and works from the entry it is given, with the open state passed
 * straight through to the sheet.
 */
import type { NotificationLogEntry } from '@/data/settings/notification-log'
import { actionLabel } from '@/data/settings/notification-templates'
import { formatPhone } from '@/ui/format'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { MessageStatus } from './message-status'

/** One message as it went out, or why it did not. */
export function MessageSheet({ entry, ...panel }: OverlayProps & { entry?: NotificationLogEntry }) {
  // The page renders this before any row has been opened, and the fields below can't be read from
  // a missing entry.
  if (!entry) return null
  const { action, channel, recipient, status, created_at, sent_at, error, subject, body } = entry
  // Reason and subject get a row only when they hold text. The body is compared with null instead:
  // null means that no content was recorded and is said in words, while an empty body still gets
  // its box.
  return (
    <DetailSheet
      {...panel}
      title={actionLabel(action)}
      description={`${channel.toUpperCase()} · ${recipient ? formatPhone(recipient) : 'no recipient'}`}
    >
      <DetailRow label="Status" value={<MessageStatus status={status} />} />
      <DetailRow label="Queued" value={<SmartTimestamp date={created_at} style="full" />} />
      <DetailRow label="Sent" value={<SmartTimestamp date={sent_at} style="full" />} />
      {error && <DetailRow label="Reason" value={<span className="text-destructive">{error}</span>} />}
      {subject && <DetailRow label="Subject" value={subject} />}
      <section className="mt-2 grid gap-1.5 text-table">
        <h3 className="text-muted-text">Message</h3>
        {body === null ? (
          <p className="text-muted-text">Content was not recorded for this message.</p>
        ) : (
          <p className="rounded-control border bg-muted p-3 wrap-anywhere whitespace-pre-wrap text-heading">{body}</p>
        )}
      </section>
    </DetailSheet>
  )
}
