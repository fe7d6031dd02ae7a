import { Undo2 } from 'lucide-react'
import { Button } from '@/ui/base/button'

/** The change belongs to the whole list: once a record has gone back, the next one's button stands in its place. */
export interface Restoring {
  mutate: (id: number) => void
  isResting: boolean
}

interface RestoreButtonProps {
  /** What it does, for those who see only its icon: "Restore order". */
  label: string
  id: number
  restore: Restoring
  isNarrow?: boolean
  className?: string
}

/** Brings a deleted record back, at once. */
export const RestoreButton = ({ label, id, restore, isNarrow = false, className }: RestoreButtonProps) => (
  <Button
    variant="outline"
    size={isNarrow ? 'icon-sm' : 'sm'}
    className={className}
    aria-label={label}
    title="Restore"
    disabled={restore.isResting}
    onClick={() => restore.mutate(id)}
  >
    <Undo2 aria-hidden />
    {!isNarrow && 'Restore'}
  </Button>
)
