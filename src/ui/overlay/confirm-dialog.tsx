import type { ReactNode } from 'react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Waiting } from '@/ui/form/waiting'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from './dialog'

interface ConfirmDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  title: ReactNode
  description?: ReactNode
  confirmLabel?: string
  cancelLabel?: string
  onConfirm: () => unknown
  /** The caller's request is running. */
  loading?: boolean
  variant?: ButtonProps['variant']
}

/** Asks before something that can't be taken back. The caller closes it when its request has succeeded. */
export const ConfirmDialog = ({
  open,
  onOpenChange,
  title,
  description,
  confirmLabel = 'Confirm',
  cancelLabel = 'Cancel',
  onConfirm,
  loading = false,
  variant = 'destructive',
}: ConfirmDialogProps) => (
  <Dialog open={open} onOpenChange={onOpenChange} busy={loading}>
    <DialogContent role="alertdialog" hideClose className="max-w-sm">
      <DialogHeader className="pr-(--pad)">
        <DialogTitle>{title}</DialogTitle>
        {description && <DialogDescription>{description}</DialogDescription>}
      </DialogHeader>
      <DialogFooter>
        <Waiting when={loading} />
        <Button variant="outline" disabled={loading} onClick={() => onOpenChange(false)}>
          {cancelLabel}
        </Button>
        <Button variant={variant} loading={loading} onClick={async () => void (await onConfirm())}>
          {confirmLabel}
        </Button>
      </DialogFooter>
    </DialogContent>
  </Dialog>
)
