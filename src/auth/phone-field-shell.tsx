import { ChevronDown } from 'lucide-react'
import { Slot } from 'radix-ui'
import type { ComponentProps, ReactNode } from 'react'
import { fieldClass } from '@/ui/base/input'
import { cn } from '@/ui/cn'

const DIALLING_CODES = [
  ['+880', '🇧🇩'],
  ['+1', '🇺🇸'],
  ['+44', '🇬🇧'],
  ['+91', '🇮🇳'],
  ['+61', '🇦🇺'],
  ['+971', '🇦🇪'],
  ['+966', '🇸🇦'],
]

export const [[DEFAULT_CODE]] = DIALLING_CODES

interface PhoneFieldShellProps extends Omit<ComponentProps<typeof Slot.Root>, 'children'> {
  code: string
  onCodeChange: (code: string) => void
  invalid?: boolean
  /** The screen's own number input; it also receives whatever else is given here. */
  children: ReactNode
  trailing?: ReactNode
}

/** A dialling code and a number that look like one field. */
export function PhoneFieldShell({ code, onCodeChange, invalid, children, trailing, ...input }: PhoneFieldShellProps) {
  return (
    <div
      className={cn(
        fieldClass,
        'flex h-control items-center pr-3 pl-0',
        invalid
          ? 'animate-shake border-destructive ring-[3px] ring-destructive/16'
          : 'has-[input:focus]:border-primary has-[input:focus]:ring-[3px] has-[input:focus]:ring-primary/22',
      )}
    >
      <div className="relative flex h-full items-center border-r border-border-strong">
        <select
          aria-label="Country code"
          value={code}
          onChange={(event) => onCodeChange(event.target.value)}
          className="h-full appearance-none rounded-l-control bg-transparent pr-8 pl-3 text-text tabular-nums"
        >
          {DIALLING_CODES.map(([value, flag]) => (
            <option key={value} value={value}>
              {flag} {value}
            </option>
          ))}
        </select>
        <ChevronDown aria-hidden className="pointer-events-none absolute right-2.5 size-4" />
      </div>
      <Slot.Root {...input} className="h-full min-w-0 flex-1 bg-transparent pl-2.5 outline-none">
        {children}
      </Slot.Root>
      {trailing}
    </div>
  )
}
