import { History } from 'lucide-react'
import type { ActivityEntry } from '@/data/insights/activity'
import { activityTitle, recordName } from '@/data/insights/activity-wording'
import { Button } from '@/ui/base/button'
import { DetailSheet } from '@/ui/overlay/detail-sheet'
import type { OverlayProps } from '@/ui/overlay/on-demand'
import { ActivityDetails } from './activity-details'

interface ActivitySheetProps extends OverlayProps {
  entry?: ActivityEntry
  /** Shows everything that happened to the entry's record. */
  onHistory: (entry: ActivityEntry) => void
}

export function ActivitySheet({ entry, onHistory, ...overlay }: ActivitySheetProps) {
  if (!entry) return null
  return (
    <DetailSheet
      {...overlay}
      title={activityTitle(entry)}
      description={`${entry.subject_type_label} · ${recordName(entry)}`}
    >
      <ActivityDetails entry={entry} />
      <Button variant="outline" className="mt-2 self-start" onClick={() => onHistory(entry)}>
        <History aria-hidden />
        Show this record's history
      </Button>
    </DetailSheet>
  )
}
