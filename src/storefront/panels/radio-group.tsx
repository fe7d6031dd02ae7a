import type { KeyboardEvent, ReactNode } from 'react'

const STEPS: Record<string, number> = { ArrowRight: 1, ArrowDown: 1, ArrowLeft: -1, ArrowUp: -1 }

/** Arrow keys only walk: where a choice closes its sheet, nobody could look at the others. */
function walk(event: KeyboardEvent<HTMLElement>) {
  const step = STEPS[event.key]
  if (!step) return
  event.preventDefault()
  const radios = [...event.currentTarget.querySelectorAll<HTMLElement>('[role="radio"]:enabled')]
  const at = radios.indexOf(document.activeElement as HTMLElement)
  radios.at((at + step) % radios.length)?.focus()
}

interface RadioGroupProps {
  label: string
  className?: string
  children: ReactNode
}

/** A choice of one among tiles, each given `radio(chosen)`. */
export const RadioGroup = ({ label, className, children }: RadioGroupProps) => (
  <div role="radiogroup" aria-label={label} onKeyDown={walk} className={className}>
    {children}
  </div>
)

export const radio = (chosen: boolean) =>
  ({ role: 'radio', 'aria-checked': chosen, 'aria-pressed': undefined }) as const
