import type { FormEvent, ReactNode } from 'react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from '@/ui/overlay/dialog'

export interface OrderDialogState {
  open: boolean
  onOpenChange: (open: boolean) => void
}

interface OrderDialogProps extends OrderDialogState {
  title: ReactNode
  description: ReactNode
  children?: ReactNode
  onSubmit: () => unknown
  /** The request runs: nothing can be pressed and nothing closes the dialog. */
  busy: boolean
  cancelLabel?: string
  submitLabel: string
  submitVariant?: ButtonProps['variant']
}

/** The frame of the small forms that change one order. */
export function OrderDialog({
  open,
  onOpenChange,
  title,
  description,
  children,
  onSubmit,
  busy,
  cancelLabel = 'Cancel',
  submitLabel,
  submitVariant,
}: OrderDialogProps) {
  const submit = (event: FormEvent) => {
    event.preventDefault()
    event.stopPropagation()
    onSubmit()
  }
  return (
    <Dialog open={open} onOpenChange={onOpenChange} busy={busy}>
      <DialogContent className="max-w-md">
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
          <DialogDescription>{description}</DialogDescription>
        </DialogHeader>
        <form noValidate onSubmit={submit} className="grid gap-4">
          {children}
          <DialogFooter>
            <Button variant="outline" disabled={busy} onClick={() => onOpenChange(false)}>
              {cancelLabel}
            </Button>
            <Button type="submit" variant={submitVariant} loading={busy}>
              {submitLabel}
            </Button>
          </DialogFooter>
        </form>
      </DialogContent>
    </Dialog>
  )
}
