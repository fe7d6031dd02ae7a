import { isForbidden } from '@/lib/api'
import { LoadFailed } from '@/ui/base/load-failed'
import type { FailedRead } from '@/ui/base/part-read'

interface FiguresFailedProps {
  what?: string
  read: FailedRead
  className?: string
}

/** In place of the figures above a list. A missing right is told once, by the list, which needs the same one. */
export const FiguresFailed = ({ what = 'These figures', read, className }: FiguresFailedProps) =>
  isForbidden(read.error) ? null : <LoadFailed form="notice" what={what} read={read} className={className} />
