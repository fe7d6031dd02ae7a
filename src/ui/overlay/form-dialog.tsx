import { type ReactNode, useState } from 'react'
import { Button, type ButtonProps } from '@/ui/base/button'
import { FormBody } from '@/ui/form/form-body'
import type { Sendable } from '@/ui/form/record-form'
import { UnsavedWork } from '@/ui/form/unsaved-work'
import { Waiting } from '@/ui/form/waiting'
import { isClosedByBack } from './closed-by-back'
import { Dialog, DialogContent, DialogDescription, DialogFooter, DialogHeader, DialogTitle } from './dialog'
import { DiscardQuestion } from './discard-question'
import type { OverlayProps } from './on-demand'

interface FormDialogProps<Result> extends OverlayProps {
  title: ReactNode
  description?: ReactNode
  form: Sendable<Result>
  /** The dialog closes when this has succeeded; after a failure, or an answer of false, it stays open. */
  onSubmit: (values: Result) => unknown
  /** What the form is about, as in "The order could not be loaded". */
  what?: string
  children?: ReactNode
  cancelLabel?: string
  submitLabel: string
  submitVariant?: ButtonProps['variant']
  submitDisabled?: boolean
  className?: string
}

/** The small form that changes one thing. Nothing closes it while it sends. */
export const FormDialog = <Result,>({
  open,
  onOpenChange,
  title,
  description,
  form,
  onSubmit,
  what,
  children,
  cancelLabel = 'Cancel',
  submitLabel,
  submitVariant,
  submitDisabled = false,
  className = 'max-w-md',
}: FormDialogProps<Result>) => {
  const [asking, setAsking] = useState(false)
  const change = (next: boolean) => {
    if (!next && form.isDirty && isClosedByBack()) setAsking(true)
    else onOpenChange(next)
  }
  return (
    <>
      <Dialog open={open} onOpenChange={change} busy={form.isSending}>
        <DialogContent className={className}>
          <DialogHeader>
            <DialogTitle>{title}</DialogTitle>
            {description && <DialogDescription>{description}</DialogDescription>}
          </DialogHeader>
          <FormBody
            form={form}
            onSubmit={onSubmit}
            onSent={() => onOpenChange(false)}
            what={what}
            footer={
              <DialogFooter>
                <Waiting when={form.isSending} />
                <Button variant="outline" disabled={form.isSending} onClick={() => onOpenChange(false)}>
                  {cancelLabel}
                </Button>
                <Button
                  type="submit"
                  variant={submitVariant}
                  loading={form.isSending}
                  disabled={submitDisabled || form.state !== 'ready'}
                >
                  {submitLabel}
                </Button>
              </DialogFooter>
            }
          >
            {children}
          </FormBody>
        </DialogContent>
      </Dialog>
      <UnsavedWork when={open && form.isDirty} sending={form.isSending} />
      <DiscardQuestion open={asking} onOpenChange={setAsking} onDiscard={() => onOpenChange(false)} />
    </>
  )
}
