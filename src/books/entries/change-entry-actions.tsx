import { Pencil, Trash2 } from 'lucide-react'
import type { AccountingEntry } from '@/data/accounting'
import { Button } from '@/ui/base/button'
import { AwaitsApprovalButton } from './awaits-approval'

interface ChangeEntryActionsProps {
  /** What the server allows. */
  entry: Pick<AccountingEntry, 'can_edit' | 'can_delete' | 'awaits_approval'>
  onEdit: () => void
  onDelete: () => void
}

/** The quiet end of a row's actions. An entry that rests until a payment is approved says so, and leads there. */
export const ChangeEntryActions = ({ entry, onEdit, onDelete }: ChangeEntryActionsProps) => (
  <>
    {entry.awaits_approval && <AwaitsApprovalButton />}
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
