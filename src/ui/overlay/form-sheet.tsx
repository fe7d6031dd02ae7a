import { type FormEvent, type ReactNode, useState } from 'react'
import { Button } from '@/ui/base/button'
import { ConfirmDialog } from './confirm-dialog'
import { Sheet, SheetContent, SheetDescription, SheetFooter, SheetHeader, SheetTitle } from './sheet'

interface FormSheetProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  title: ReactNode
  description?: ReactNode
  children: ReactNode
  onSubmit: () => unknown
  /** The caller's request is running: nothing can be changed, and the sheet stays open. */
  isPending?: boolean
  saveLabel?: string
  cancelLabel?: string
  /** The fields hold changes that would be lost. */
  isDirty?: boolean
  saveDisabled?: boolean
  className?: string
}

/** True for presses in another overlay or on a toast: they belong to the sheet, though they lie outside of it. */
const liesInOverlay = (target: EventTarget | null) =>
  target instanceof Element &&
  target.closest('[role="dialog"], [role="alertdialog"], [role="menu"], [data-sonner-toaster]') !== null

/** The side-panel form. It asks before it throws changes away; the caller closes it when its request has succeeded. */
export function FormSheet({
  open,
  onOpenChange,
  title,
  description,
  children,
  onSubmit,
  isPending = false,
  saveLabel = 'Save',
  cancelLabel = 'Cancel',
  isDirty = false,
  saveDisabled = false,
  className,
}: FormSheetProps) {
  const [asking, setAsking] = useState(false)

  const close = () => {
    if (isPending) return
    if (isDirty) setAsking(true)
    else onOpenChange(false)
  }
  const submit = (event: FormEvent) => {
    event.preventDefault()
    // The sheet may stand inside another form, which must not be submitted with it.
    event.stopPropagation()
    onSubmit()
  }

  return (
    <>
      <Sheet open={open} onOpenChange={(next) => (next ? onOpenChange(true) : close())}>
        <SheetContent
          className={className}
          onInteractOutside={(event) => {
            if (liesInOverlay(event.detail.originalEvent.target)) event.preventDefault()
          }}
        >
          <SheetHeader>
            <SheetTitle>{title}</SheetTitle>
            {description && <SheetDescription>{description}</SheetDescription>}
          </SheetHeader>
          <form noValidate onSubmit={submit} className="flex flex-1 flex-col gap-4">
            <fieldset disabled={isPending} className="grid min-w-0 grid-cols-1 content-start gap-4">
              {children}
            </fieldset>
            <SheetFooter>
              <Button variant="outline" disabled={isPending} onClick={close}>
                {cancelLabel}
              </Button>
              <Button type="submit" loading={isPending} disabled={saveDisabled}>
                {saveLabel}
              </Button>
            </SheetFooter>
          </form>
        </SheetContent>
      </Sheet>
      <ConfirmDialog
        open={asking}
        onOpenChange={setAsking}
        title="Discard changes?"
        description="You have unsaved changes. Closing now will discard them."
        confirmLabel="Discard"
        onConfirm={() => {
          setAsking(false)
          onOpenChange(false)
        }}
      />
    </>
  )
}
