import { Bell } from 'lucide-react'
import { type Notification, useMarkNotificationRead, useNotifications } from '@/data/shell/notifications'
import { now } from '@/lib/clock'
import { Link } from '@/lib/navigation'
import { notificationHref } from '@/lib/notifications'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { cn } from '@/ui/cn'
import { useScrolledTo } from '@/ui/end-mark'
import { formatCurrency, formatRelativeTime, readDate } from '@/ui/format'
import { parseNotificationBody } from './notification-body'
import { type Category, isIn, isUnread, kindOf, TONE_STYLES } from './notification-kinds'
import { UpdateList, UpdatesBody, UpdatesSkeleton } from './update-list'

interface NotificationInboxProps {
  category: Category | 'all'
  /** A row has led to its page. */
  onLeave: () => void
}

/** As many as fill a screen: a slow phone draws no more at first. */
const FIRST = 20

export function NotificationInbox({ category, onLeave }: NotificationInboxProps) {
  const inbox = useNotifications()
  const read = useMarkNotificationRead()
  const all = inbox.data?.data ?? []
  const chosen = all.filter(isIn(category))
  const [shown, end] = useScrolledTo(chosen, FIRST)
  return (
    <UpdatesBody>
      {inbox.isPending && <UpdatesSkeleton />}
      {inbox.isLoadingError && <LoadFailed what="Notifications" read={inbox} className="m-4" />}
      {inbox.isSuccess && shown.length === 0 && (
        <EmptyState
          icon={Bell}
          title={all.length ? 'Nothing here' : 'No notifications yet'}
          description={
            all.length
              ? 'No notifications in this category yet.'
              : 'Order and payment updates will show up here as they happen.'
          }
          className="m-4 border-none"
        />
      )}
      <UpdateList entries={shown}>
        {(notification, index) => (
          <InboxRow
            key={notification.id}
            notification={notification}
            index={index}
            onRead={read.mutate}
            onLeave={onLeave}
          />
        )}
      </UpdateList>
      {end}
    </UpdatesBody>
  )
}

interface InboxRowProps {
  notification: Notification
  index: number
  onRead: (id: number) => void
  onLeave: () => void
}

const FRESH = 300_000

const rowClass = cn(
  'flex w-full items-start gap-3 px-4 py-2.5 text-start',
  'transition-[translate,opacity] duration-(--time-enter) ease-enter starting:translate-x-4 starting:opacity-0',
)

/** Leads to its record where it has one; else a press only marks it as read. */
function InboxRow({ notification, index, onRead, onLeave }: InboxRowProps) {
  const href = notificationHref(notification)
  const unread = isUnread(notification)
  const style = { transitionDelay: `${Math.min(index, 6) * 35}ms` }
  const content = <InboxRowContent notification={notification} />
  const markRead = () => {
    if (unread) onRead(notification.id)
  }

  if (href) {
    return (
      <Link
        href={href}
        style={style}
        onClick={() => {
          markRead()
          onLeave()
        }}
        className={cn(rowClass, 'hover:bg-muted')}
      >
        {content}
      </Link>
    )
  }
  if (unread) {
    return (
      <button
        type="button"
        aria-label={`Mark as read: ${notification.body}`}
        style={style}
        onClick={markRead}
        className={cn(rowClass, 'hover:bg-muted')}
      >
        {content}
      </button>
    )
  }
  return (
    <div style={style} className={rowClass}>
      {content}
    </div>
  )
}

function InboxRowContent({ notification }: { notification: Notification }) {
  const { icon: Icon, tone } = kindOf(notification)
  const { title, reference, amount } = parseNotificationBody(notification.body)
  const unread = isUnread(notification)
  const age = now().getTime() - (readDate(notification.created_at)?.getTime() ?? 0)
  return (
    <>
      <span
        aria-hidden
        className={cn(
          'w-0.5 self-stretch rounded-full',
          unread ? TONE_STYLES[tone].bar : 'bg-border',
          unread && age < FRESH && 'animate-breathe',
        )}
      />
      <Icon aria-hidden className={cn('mt-0.5 size-4 shrink-0', unread ? TONE_STYLES[tone].text : 'text-muted-text')} />
      <span className="min-w-0 flex-1">
        <span className={cn('line-clamp-2', unread ? 'font-semibold text-heading' : 'text-text')}>{title}</span>
        <span className="mt-0.5 flex gap-2 text-small text-muted-text">
          {reference && <span className="font-mono">{reference}</span>}
          {formatRelativeTime(notification.created_at)}
        </span>
      </span>
      {amount && <span className="shrink-0 font-medium text-heading tabular-nums">{formatCurrency(amount)}</span>}
    </>
  )
}
