import type { ActivityEntry } from '@/data/insights/activity'
import { activityTitle, recordName } from '@/data/insights/activity-wording'
import { ActivityDetails } from '@/insights/activity/activity-details'
import { cn } from '@/ui/cn'
import { Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'
import { signOf } from './activity-signs'
import { TONE_STYLES } from './notification-kinds'

interface ActivityDetailDialogProps {
  entry: ActivityEntry | null
  onClose: () => void
}

export const ActivityDetailDialog = ({ entry, onClose }: ActivityDetailDialogProps) => (
  <Dialog open={entry !== null} onOpenChange={onClose}>
    <DialogContent>
      {entry && (
        <>
          <Head entry={entry} />
          <ActivityDetails entry={entry} />
        </>
      )}
    </DialogContent>
  </Dialog>
)

function Head({ entry }: { entry: ActivityEntry }) {
  const { icon: Icon, tone } = signOf(entry.event)
  return (
    <DialogHeader>
      <DialogTitle className="flex items-start gap-2">
        <Icon aria-hidden className={cn('mt-1 size-4 shrink-0', TONE_STYLES[tone].text)} />
        {activityTitle(entry)}
      </DialogTitle>
      <DialogDescription>
        {entry.subject_type_label} · {recordName(entry)}
      </DialogDescription>
    </DialogHeader>
  )
}
