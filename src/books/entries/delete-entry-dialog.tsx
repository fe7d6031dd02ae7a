import type { EntryKind } from '@/data/books/accounting'
import { useDeleteCashEntry } from '@/data/books/entries'
import { ConfirmDialog } from '@/ui/overlay/confirm-dialog'
import type { OverlayProps } from '@/ui/overlay/on-demand'

interface DeleteEntryDialogProps extends OverlayProps {
  entry?: { type: EntryKind; id: number }
}

export function DeleteEntryDialog({ open, onOpenChange, entry }: DeleteEntryDialogProps) {
  const remove = useDeleteCashEntry()
  return (
    <ConfirmDialog
      open={open}
      onOpenChange={onOpenChange}
      title="Delete this entry?"
      description="Posts a compensating reversal for the whole entry — including any payment already recorded against it — and cancels any open payment link for it. This cannot be undone."
      confirmLabel="Delete"
      loading={remove.isPending}
      onConfirm={() => entry && remove.mutate(entry, { onSuccess: () => onOpenChange(false) })}
    />
  )
}
