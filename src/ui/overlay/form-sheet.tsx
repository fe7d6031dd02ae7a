import { TriangleAlert } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { cn } from '@/ui/cn'
import { FormBody } from '@/ui/form/form-body'
import type { Sendable } from '@/ui/form/record-form'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { Waiting } from '@/ui/form/waiting'
import { isClosedByBack } from './closed-by-back'
import { DiscardQuestion } from './discard-question'
import type { OverlayProps } from './on-demand'
import { Sheet, SheetContent, SheetDescription, SheetFooter, SheetHeader, SheetTitle } from './sheet'

interface FormSheetProps<Result> extends OverlayProps {
  /** Stands before the title. */
  picture?: ReactNode
  title: ReactNode
  description?: ReactNode
  form: Sendable<Result>
  /** The sheet closes when this has succeeded; after a failure, or an answer of false, it stays open. */
  onSubmit: (values: Result) => unknown
  /** What the form is about, as in "The supplier could not be loaded". */
  what?: string
  children: ReactNode
  saveLabel?: string
  /** Null where the sheet is closed by its cross alone. */
  cancelLabel?: string | null
  /** What the other button does; unless told, it closes the sheet. */
  onCancel?: () => void
  saveDisabled?: boolean
  /** What keeps the form from being saved as a whole; it stands above the buttons, always in view. */
  problem?: string
  saveVariant?: ButtonProps['variant']
  /** False where closing throws changes away, or keeps them, without a question. */
  asks?: boolean
  /** That question. */
  discardTitle?: string
  className?: string
}

/** True for presses in another overlay or on a toast: they belong to the sheet, though they lie outside of it. */
export const liesInOverlay = (target: EventTarget | null) =>
  target instanceof Element &&
  target.closest('[role="dialog"], [role="alertdialog"], [role="menu"], [data-sonner-toaster]') !== null

/** The side-panel form. It asks before it throws changes away, and stays open while it saves. */
export function FormSheet<Result>({
  open,
  onOpenChange,
  picture,
  title,
  description,
  form,
  onSubmit,
  what,
  children,
  saveLabel = 'Save',
  cancelLabel = 'Cancel',
  onCancel,
  saveDisabled = false,
  problem,
  saveVariant,
  asks = true,
  discardTitle,
  className,
}: FormSheetProps<Result>) {
  const [asking, setAsking] = useState(false)
  const close = () => {
    if (form.isSending) return
    if (form.isDirty && (asks || isClosedByBack())) setAsking(true)
    else onOpenChange(false)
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
          <SheetHeader className={cn(picture && 'grid grid-cols-[auto_minmax(0,1fr)] gap-x-3')}>
            {picture && <div className="row-span-2">{picture}</div>}
            <SheetTitle>{title}</SheetTitle>
            {description && <SheetDescription>{description}</SheetDescription>}
          </SheetHeader>
          <FormBody
            form={form}
            onSubmit={onSubmit}
            onSent={() => onOpenChange(false)}
            what={what}
            footer={
              <SheetFooter>
                <Waiting when={form.isSending} />
                {problem && (
                  <p role="alert" className="flex basis-full items-center gap-2 text-table text-destructive">
                    <TriangleAlert aria-hidden className="size-4 shrink-0" />
                    {problem}
                  </p>
                )}
                {cancelLabel && (
                  <Button variant="outline" disabled={form.isSending} onClick={onCancel ?? close}>
                    {cancelLabel}
                  </Button>
                )}
                <Button
                  type="submit"
                  variant={saveVariant}
                  loading={form.isSending}
                  disabled={saveDisabled || form.state !== 'ready'}
                  className="only-of-type:flex-1"
                >
                  {saveLabel}
                </Button>
              </SheetFooter>
            }
          >
            {children}
          </FormBody>
        </SheetContent>
      </Sheet>
      <UnsavedWork when={open && form.isDirty} sending={form.isSending} />
      <DiscardQuestion
        open={asking}
        onOpenChange={setAsking}
        title={discardTitle}
        onDiscard={() => onOpenChange(false)}
      />
    </>
  )
}
