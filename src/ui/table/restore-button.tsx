import { Undo2 } from 'lucide-react'
import { Button } from '@/ui/base/button'

interface RestoreButtonProps {
  /** What it does, for those who see only its icon: "Restore order". */
  label: string
  onRestore: () => void
  disabled: boolean
  isNarrow?: boolean
  className?: string
}

/** Brings a deleted record back, at once. */
export const RestoreButton = ({ label, onRestore, disabled, isNarrow = false, className }: RestoreButtonProps) => (
  <Button
    variant="outline"
    size={isNarrow ? 'icon-sm' : 'sm'}
    className={className}
    aria-label={label}
    title="Restore"
    disabled={disabled}
    onClick={onRestore}
  >
    <Undo2 aria-hidden />
    {!isNarrow && 'Restore'}
  </Button>
)
