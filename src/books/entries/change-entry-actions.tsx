import { Pencil, Trash2 } from 'lucide-react'
import type { AccountingEntry } from '@/data/books/entries'
import { RowAction } from '@/ui/table/row-actions'
import { AwaitsApprovalButton } from './awaits-approval'

interface ChangeEntryActionsProps {
  /** What the server allows. */
  entry: Pick<AccountingEntry, 'can_edit' | 'can_delete' | 'awaits_approval'>
  onEdit: () => void
  onDelete: () => void
}

/** The end of a row's actions. An entry that rests until a payment is approved says so, and leads there. */
export const ChangeEntryActions = ({ entry, onEdit, onDelete }: ChangeEntryActionsProps) => (
  <>
    {entry.awaits_approval && <AwaitsApprovalButton />}
    {entry.can_edit && <RowAction icon={Pencil} label="Edit" name="entry" onPress={onEdit} />}
    {entry.can_delete && <RowAction icon={Trash2} label="Delete" name="entry" onPress={onDelete} />}
  </>
)
