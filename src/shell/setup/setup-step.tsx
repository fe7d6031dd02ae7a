import { ArrowLeft, ArrowRight, Check, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { FormBody } from '@/ui/form/form-body'
import type { Sendable } from '@/ui/form/record-form'
import { setupText } from './setup-texts'

/** What the gate gives to each of its steps. */
export interface SetupStepProps {
  /** Runs the step's requests; answers whether all of them succeeded, and says so where they did not. */
  save: (work: () => Promise<unknown>) => Promise<boolean>
  onNext: () => void
  /** Absent on the first step. */
  onBack?: () => void
}

interface SetupStepFrameProps<Result> extends Omit<SetupStepProps, 'save'> {
  icon: LucideIcon
  title: string
  help: string
  form: Sendable<Result>
  /** Goes on to the next step, unless it answers false. */
  onSubmit?: (values: Result) => unknown
  children: ReactNode
  isLast?: boolean
}

/** A step's heading, its fields, and the ways on and back. */
export const SetupStep = <Result,>({
  icon: Icon,
  title,
  help,
  form,
  onSubmit = () => true,
  children,
  isLast = false,
  onNext,
  onBack,
}: SetupStepFrameProps<Result>) => (
  <div className="grid gap-4">
    <header className="flex items-start gap-3">
      <span className="grid size-10 shrink-0 place-items-center rounded-control bg-primary-soft text-primary">
        <Icon aria-hidden className="size-5" />
      </span>
      <div>
        <h3 className="text-title-small font-semibold text-heading">{title}</h3>
        <p className="text-muted-text">{help}</p>
      </div>
    </header>
    <FormBody
      form={form}
      onSubmit={onSubmit}
      onSent={onNext}
      footer={
        <footer className="flex items-center justify-between gap-2 pt-2">
          {onBack && (
            <Button variant="ghost" disabled={form.isSending} onClick={onBack}>
              <ArrowLeft aria-hidden />
              {setupText('back')}
            </Button>
          )}
          <Button
            type="submit"
            loading={form.isSending}
            // The second half of a double press on the step before must not skip this one.
            onClick={(event) => event.detail > 1 && event.preventDefault()}
            className="ml-auto"
          >
            {setupText(isLast ? 'finish' : 'next')}
            {!form.isSending && (isLast ? <Check aria-hidden /> : <ArrowRight aria-hidden />)}
          </Button>
        </footer>
      }
    >
      {children}
    </FormBody>
  </div>
)
