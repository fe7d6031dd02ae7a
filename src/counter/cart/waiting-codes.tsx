import { ScanLine, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import type { Scans } from '../scan/use-scans'

/** What was scanned a while ago and still is not in the cart, because the line is gone or something else comes first. */
export function WaitingCodes({ late, drop }: Pick<Scans, 'late' | 'drop'>) {
  if (late.length === 0) return null
  return (
    <ul
      aria-label="Not in the cart yet"
      className="max-h-2/5 flex-none divide-y overflow-y-auto bg-warning-soft text-table"
    >
      {late.map(({ id, code }) => (
        <li key={id} className="flex items-center gap-2.5 py-1 pr-1 pl-3 md:pl-4">
          <ScanLine aria-hidden className="size-4 shrink-0 text-warning-strong" />
          <span className="min-w-0 flex-1 wrap-anywhere">
            <b className="font-medium text-heading">{code}</b> is not in the cart yet
          </span>
          <Button variant="ghost" size="icon" aria-label={`Remove ${code}`} onClick={() => drop(id)}>
            <Trash2 aria-hidden className="text-destructive" />
          </Button>
        </li>
      ))}
    </ul>
  )
}
