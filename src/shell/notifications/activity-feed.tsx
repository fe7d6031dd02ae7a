import { ChevronRight, History } from 'lucide-react'
import { useState } from 'react'
import { type ActivityEntry, useActivityLog } from '@/data/insights/activity'
import { activityTitle, changeSummary, fieldLabel } from '@/data/insights/activity-wording'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { cn } from '@/ui/cn'
import { formatRelativeTime } from '@/ui/format'
import { ActivityDetailDialog } from './activity-detail-dialog'
import { signOf } from './activity-signs'
import { TONE_STYLES } from './notification-kinds'
import { UpdateList, UpdatesBody, UpdatesSkeleton } from './update-list'

const SHOWN = 15

/** The latest changes of the team. */
export function ActivityFeed({ onLeave }: { onLeave: () => void }) {
  const log = useActivityLog(1, SHOWN)
  const [chosen, setChosen] = useState<ActivityEntry | null>(null)
  const entries = log.data?.data ?? []
  return (
    <>
      <UpdatesBody>
        {log.isPending && <UpdatesSkeleton />}
        {log.isLoadingError && <LoadFailed what="The activity" read={log} className="m-4" />}
        {log.isSuccess && entries.length === 0 && (
          <EmptyState
            icon={History}
            title="No activity yet"
            description="Every change your team makes to orders, products and settings gets recorded here."
            className="m-4 border-none"
          />
        )}
        <UpdateList entries={entries}>
          {(entry) => <ActivityRow key={entry.id} entry={entry} onOpen={() => setChosen(entry)} />}
        </UpdateList>
      </UpdatesBody>
      <div className="shrink-0 border-t p-4">
        <Button asChild variant="outline" className="w-full">
          <Link href="/dashboard/activity" onClick={onLeave}>
            <History aria-hidden />
            Open full activity log
            <ChevronRight aria-hidden />
          </Link>
        </Button>
      </div>
      <ActivityDetailDialog entry={chosen} onClose={() => setChosen(null)} />
    </>
  )
}

function ActivityRow({ entry, onOpen }: { entry: ActivityEntry; onOpen: () => void }) {
  const { icon: Icon, tone } = signOf(entry.event)
  const title = activityTitle(entry)
  const subject = entry.subject_label
    ? fieldLabel(entry.subject_label)
    : `${entry.subject_type_label} #${entry.subject_id}`
  return (
    <button
      type="button"
      aria-label={`${title} — view details`}
      onClick={onOpen}
      className="flex w-full items-start gap-3 px-4 py-2.5 text-start hover:bg-muted"
    >
      <span aria-hidden className={cn('w-0.5 self-stretch rounded-full', TONE_STYLES[tone].bar)} />
      <Icon aria-hidden className={cn('mt-0.5 size-4 shrink-0', TONE_STYLES[tone].text)} />
      <span className="min-w-0 flex-1">
        <span className="block truncate font-medium text-heading">{subject}</span>
        <span className="line-clamp-2 text-small text-muted-text">
          {[title, formatRelativeTime(entry.created_at), changeSummary(entry)].filter(Boolean).join(' · ')}
        </span>
      </span>
      <ChevronRight aria-hidden className="size-4 shrink-0 self-center text-muted-text" />
    </button>
  )
}
