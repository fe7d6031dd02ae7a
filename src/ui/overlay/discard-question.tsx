import { ConfirmDialog } from './confirm-dialog'

interface DiscardQuestionProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  title?: string
  onDiscard: () => void
}

/** Asks before a form closes with what was typed into it. */
export const DiscardQuestion = ({
  open,
  onOpenChange,
  title = 'Discard changes?',
  onDiscard,
}: DiscardQuestionProps) => (
  <ConfirmDialog
    open={open}
    onOpenChange={onOpenChange}
    title={title}
    description="You have unsaved changes. Closing now will discard them."
    confirmLabel="Discard"
    onConfirm={() => {
      onOpenChange(false)
      onDiscard()
    }}
  />
)
