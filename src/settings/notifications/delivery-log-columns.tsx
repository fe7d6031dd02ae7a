/*
 * Builds the columns of the delivery log for a wide or a narrow screen. On a narrow one the first
 * column holds a summary with event, status, channel, recipient and time, and the columns spread
 * with onlyWide repeat those facts for wide screens. The message text and the view button are not
 * limited that way. Small helpers turn an entry into text, so that the summary and the cells word
 * it alike.
 */
import { Bell, Eye, type LucideIcon, Mail, MessageSquare, Smartphone } from 'lucide-react'
import type { NotificationLogEntry } from '@/data/settings/notification-log'
import { actionLabel } from '@/data/settings/notification-templates'
import { Badge } from '@/ui/base/badge'
import { Button } from '@/ui/base/button'
import { RowLink } from '@/ui/base/row-link'
import { formatPhone } from '@/ui/format'
import { SmartTimestamp } from '@/ui/smart-timestamp'
import { actionsColumn, onlyWide, textColumn } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { MessageStatus } from './message-status'

/** A platform may learn to use other ones. */
const ICONS: Record<string, LucideIcon | undefined> = {
  sms: MessageSquare,
  email: Mail,
  realtime: Bell,
  push: Smartphone,
}

function ChannelBadge({ channel }: NotificationLogEntry) {
  // A channel without an icon of its own gets the bell, and its raw name still stands beside it.
  const Icon = ICONS[channel] ?? Bell
  return (
    <Badge variant="secondary">
      <Icon aria-hidden />
      <span className="capitalize">{channel}</span>
    </Badge>
  )
}

/**
 * Joins what there is: subject "Hello" and body "Welcome" give "Hello — Welcome", a null or empty
 * subject leaves just "Welcome", and with neither the result is a lone dash.
 */
const textOf = ({ subject, body }: NotificationLogEntry) => [subject, body].filter(Boolean).join(' — ') || '—'

/**
 * A null recipient is passed on without formatting, so each caller can put its own words in its
 * place with ??.
 */
const recipientOf = ({ recipient }: NotificationLogEntry) => recipient && formatPhone(recipient)

/** What a phone shows of an entry before its text. */
const Summary = (entry: NotificationLogEntry) => (
  <div className="grid gap-0.5">
    <div className="flex items-center justify-between gap-2">
      <span className="min-w-0 truncate font-medium text-heading">{actionLabel(entry.action)}</span>
      <MessageStatus {...entry} />
    </div>
    <p className="text-small wrap-anywhere text-muted-text">
      {entry.channel} · {recipientOf(entry) ?? 'no recipient'} · <SmartTimestamp date={entry.created_at} />
    </p>
  </div>
)

/**
 * The page hands in both the screen width and the action that opens an entry, so the columns hold
 * no state and must be built again when the width changes.
 */
export const deliveryLogColumns = (
  isNarrow: boolean,
  open: (entry: NotificationLogEntry) => void,
): Column<NotificationLogEntry>[] => [
  {
    accessorKey: 'created_at',
    header: 'When',
    // On a narrow screen the summary is plain content and the button at the end of the row opens
    // the entry. On a wide one the time is a link that opens it as well.
    cell: (row) =>
      isNarrow ? (
        <Summary {...row} />
      ) : (
        <RowLink onClick={() => open(row)}>
          <SmartTimestamp date={row.created_at} className="cursor-pointer" />
        </RowLink>
      ),
    className: 'w-32 min-w-28 whitespace-normal',
  },
  { accessorKey: 'channel', header: 'Channel', cell: (row) => <ChannelBadge {...row} />, ...onlyWide },
  {
    accessorKey: 'action',
    header: 'Event',
    cell: (row) => actionLabel(row.action),
    className: 'min-w-24 whitespace-normal',
    ...onlyWide,
  },
  textColumn('recipient', 'Recipient', {
    cell: (row) => recipientOf(row) ?? '—',
    className: 'max-w-34 truncate',
    ...onlyWide,
  }),
  {
    id: 'message',
    header: 'Message',
    accessorFn: textOf,
    // The cell cuts the text to two lines for the eye, while accessorFn gives the table the whole
    // text as the value of this column.
    cell: (row) => <span className="line-clamp-2 wrap-anywhere">{textOf(row)}</span>,
    className: 'min-w-44 whitespace-normal',
  },
  {
    accessorKey: 'status',
    header: 'Status',
    // The reason is cut to the width of the column, so its full text is also put in the title, to
    // be read by hovering.
    cell: (row) => (
      <div className="grid w-28 justify-items-start gap-0.5">
        <MessageStatus {...row} />
        {row.error && (
          <span title={row.error} className="max-w-full truncate text-small text-muted-text">
            {row.error}
          </span>
        )}
      </div>
    ),
    ...onlyWide,
  },
  actionsColumn((row) => (
    <Button
      variant="outline"
      size={isNarrow ? 'icon-sm' : 'sm'}
      aria-label={isNarrow ? 'View message' : undefined}
      onClick={() => open(row)}
    >
      <Eye aria-hidden />
      {!isNarrow && 'View'}
    </Button>
  )),
]
