import { useBlocker } from '@tanstack/react-router'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'

interface UnsavedWorkProps {
  /** The page holds changes that leaving would lose. */
  when: boolean
  title?: string
  description?: string
  confirmLabel?: string
}

/** Asks before a link or Back drops changes, and lets the browser ask before the tab closes or loads another shop. */
export function UnsavedWork({
  when,
  title = 'Discard changes?',
  description = 'You have unsaved changes. Leaving now will discard them.',
  confirmLabel = 'Discard',
}: UnsavedWorkProps) {
  const { status, proceed, reset } = useBlocker({
    shouldBlockFn: ({ current, next }) => when && current.pathname !== next.pathname,
    enableBeforeUnload: when,
    withResolver: true,
  })
  return (
    <ConfirmDialog
      open={status === 'blocked'}
      onOpenChange={(open) => !open && reset?.()}
      title={title}
      description={description}
      confirmLabel={confirmLabel}
      onConfirm={() => proceed?.()}
    />
  )
}
