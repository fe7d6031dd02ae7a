import { ArrowRight, Trash2 } from 'lucide-react'
import { EVENT_LABEL } from '@/data/books/accounting-rules'
import type { CashEvent } from '@/data/books/cashbook'
import { Link } from '@/lib/navigation'
import { fixLinkOf } from './fix-link'

/** Why money moved. */
export const reasonOf = ({ event }: CashEvent) => (event ? (EVENT_LABEL[event] ?? event) : undefined)

const ACTION = 'grid h-full min-w-20 place-content-center justify-items-center gap-1 rounded-card px-3 text-small'

interface CashEventSwipeActionProps {
  event: CashEvent
  onReverse: () => void
}

/** What a swipe over a movement's card reveals: taking it back, or the way to where it can be corrected. */
export function CashEventSwipeAction({ event, onReverse }: CashEventSwipeActionProps) {
  if (event.entry) {
    return (
      <button type="button" onClick={onReverse} className={`${ACTION} bg-destructive-soft text-destructive-strong`}>
        <Trash2 aria-hidden className="size-4" />
        Reverse
      </button>
    )
  }
  const link = fixLinkOf(event.reference_number)
  return (
    link && (
      <Link href={link.href} className={`${ACTION} max-w-28 bg-primary-soft text-center text-primary-strong`}>
        {link.label}
        <ArrowRight aria-hidden className="size-4" />
      </Link>
    )
  )
}
