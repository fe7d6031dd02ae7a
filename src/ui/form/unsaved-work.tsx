import { useBlocker } from '@tanstack/react-router'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'

interface UnsavedWorkProps {
  /** The page holds changes that leaving would lose. */
  when: boolean
  title?: string
  description?: string
  confirmLabel?: string
}

const idIn = (search: { id?: unknown }) => String(search.id)

/** Asks before a link or Back drops changes, and lets the browser ask before the tab closes or loads another shop. */
export function UnsavedWork({
  when,
  title = 'Discard changes?',
  description = 'You have unsaved changes. Leaving now will discard them.',
  confirmLabel = 'Discard',
}: UnsavedWorkProps) {
  const { status, proceed, reset } = useBlocker({
    // Another record on the same page is another place; a tab or filter in the address is not.
    shouldBlockFn: ({ current, next }) =>
      when && (current.pathname !== next.pathname || idIn(current.search) !== idIn(next.search)),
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
