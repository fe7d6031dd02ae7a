import { ScanLine, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import type { Scans } from '../scan/use-scans'

type Waiting = Scans['waiting'][number]

const reasonOf = ({ isForNext, found }: Pick<Waiting, 'isForNext' | 'found'>) => {
  if (isForNext) return 'waits for the next sale'
  return found ? 'is not in the cart yet' : 'waits for the connection. No need to scan it again'
}

/** What was scanned and is not in the cart: the line is gone, something else comes first, or it is the next customer's. */
export function WaitingCodes({ waiting, drop, addToSale }: Pick<Scans, 'waiting' | 'drop' | 'addToSale'>) {
  if (waiting.length === 0) return null
  return (
    <ul
      aria-label="Not in the cart yet"
      className="max-h-2/5 flex-none divide-y overflow-y-auto bg-warning-soft text-table"
    >
      {waiting.map(({ id, name, ...code }) => (
        <li key={id} className="flex flex-wrap items-center justify-end gap-x-2.5 py-1 pr-1 pl-3 md:pl-4">
          <ScanLine aria-hidden className="size-4 shrink-0 text-warning-strong" />
          <span className="min-w-28 flex-1 wrap-anywhere">
            <b className="font-medium text-heading">{name}</b> {reasonOf(code)}
          </span>
          {code.isForNext && addToSale && (
            <Button variant="outline" size="sm" aria-label={`Add to this sale: ${name}`} onClick={() => addToSale(id)}>
              Add to this sale
            </Button>
          )}
          <Button variant="ghost" size="icon" aria-label={`Remove ${name}`} onClick={() => drop(id)}>
            <Trash2 aria-hidden className="text-destructive" />
          </Button>
        </li>
      ))}
    </ul>
  )
}
