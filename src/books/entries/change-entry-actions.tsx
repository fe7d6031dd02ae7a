import { Hourglass, Pencil, Trash2 } from 'lucide-react'
import type { AccountingEntry } from '@/data/accounting'
import { Link } from '@/lib/navigation'
import { Button } from '@/ui/base/button'

interface ChangeEntryActionsProps {
  /** What the server allows. */
  entry: Pick<AccountingEntry, 'can_edit' | 'can_delete' | 'awaits_approval'>
  onEdit: () => void
  onDelete: () => void
}

const WAITS = 'A payment awaits approval'

/** The quiet end of a row's actions. An entry that rests until a payment is approved says so, and leads there. */
export const ChangeEntryActions = ({ entry, onEdit, onDelete }: ChangeEntryActionsProps) => (
  <>
    {entry.awaits_approval && (
      <Button asChild variant="ghost" size="icon-sm" className="text-warning md:w-7">
        <Link href="/dashboard/accounting/manual-claims" title={WAITS} aria-label={WAITS}>
          <Hourglass aria-hidden />
        </Link>
      </Button>
    )}
    {entry.can_edit && (
      <Button variant="ghost" size="icon-sm" title="Edit" aria-label="Edit entry" className="md:w-7" onClick={onEdit}>
        <Pencil aria-hidden />
      </Button>
    )}
    {entry.can_delete && (
      <Button
        variant="ghost"
        size="icon-sm"
        title="Delete"
        aria-label="Delete entry"
        className="md:w-7"
        onClick={onDelete}
      >
        <Trash2 aria-hidden />
      </Button>
    )}
  </>
)
