import { Pencil, Trash2 } from 'lucide-react'
import { Button } from '@/ui/base/button'

interface ChangeEntryActionsProps {
  /** Absent where the entry can't be corrected. */
  onEdit?: () => void
  onDelete?: () => void
}

/** The quiet end of a row's actions. */
export const ChangeEntryActions = ({ onEdit, onDelete }: ChangeEntryActionsProps) => (
  <>
    {onEdit && (
      <Button variant="ghost" size="icon-sm" title="Edit" aria-label="Edit entry" className="md:w-7" onClick={onEdit}>
        <Pencil aria-hidden />
      </Button>
    )}
    {onDelete && (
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
