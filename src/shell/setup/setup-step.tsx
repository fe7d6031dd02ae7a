import { ArrowLeft, ArrowRight, Check, type LucideIcon } from 'lucide-react'
import type { FormEvent, ReactNode } from 'react'
import { Button } from '@/ui/base/button'
import { setupText } from './setup-texts'

/** What the gate gives to each of its steps. */
export interface SetupStepProps {
  /** Runs the step's requests; answers whether all of them succeeded, and says so where they did not. */
  save: (work: () => Promise<unknown>) => Promise<boolean>
  saving: boolean
  onNext: () => void
  /** Absent on the first step. */
  onBack?: () => void
}

interface SetupStepFrameProps extends Pick<SetupStepProps, 'saving' | 'onBack'> {
  icon: LucideIcon
  title: string
  help: string
  children: ReactNode
  isLast?: boolean
  onSubmit: () => unknown
}

/** A step's heading, its fields, and the ways on and back. */
export function SetupStep({
  icon: Icon,
  title,
  help,
  children,
  isLast = false,
  saving,
  onBack,
  onSubmit,
}: SetupStepFrameProps) {
  const submit = (event: FormEvent) => {
    event.preventDefault()
    onSubmit()
  }
  return (
    <form noValidate onSubmit={submit} className="grid gap-4">
      <header className="flex items-start gap-3">
        <span className="grid size-10 shrink-0 place-items-center rounded-control bg-primary-soft text-primary">
          <Icon aria-hidden className="size-5" strokeWidth={1.75} />
        </span>
        <div>
          <h3 className="text-title-small font-semibold text-heading">{title}</h3>
          <p className="text-muted-text">{help}</p>
        </div>
      </header>
      {children}
      <footer className="flex items-center justify-between gap-2 pt-2">
        {onBack && (
          <Button variant="ghost" disabled={saving} onClick={onBack}>
            <ArrowLeft aria-hidden />
            {setupText('back')}
          </Button>
        )}
        <Button type="submit" loading={saving} className="ml-auto">
          {setupText(isLast ? 'finish' : 'next')}
          {!saving && (isLast ? <Check aria-hidden /> : <ArrowRight aria-hidden />)}
        </Button>
      </footer>
    </form>
  )
}
