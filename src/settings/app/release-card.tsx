import { Badge } from '@/ui/base/badge'
import { Card } from '@/ui/base/card'
import { readDate } from '@/ui/format'
import type { AppReleaseManifest } from './app-release'

const day = new Intl.DateTimeFormat('en-GB', { day: 'numeric', month: 'short', year: 'numeric' })

/** "2 Sept 2026"; what is no date stays as it is. */
function releaseDay(date: string) {
  const read = readDate(date)
  return read ? day.format(read) : date
}

export const ReleaseCard = ({ version, date, highlight, notes }: AppReleaseManifest['releases'][number]) => (
  <Card className="grid gap-2 p-4">
    <div className="flex items-center gap-2">
      <Badge variant={highlight ? 'success' : 'secondary'}>v{version}</Badge>
      <span className="text-table text-muted-text">{releaseDay(date)}</span>
    </div>
    <ul className="list-disc pl-5">
      {notes.map((note) => (
        <li key={note}>{note}</li>
      ))}
    </ul>
  </Card>
)
