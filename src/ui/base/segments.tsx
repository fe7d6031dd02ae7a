import type { LucideIcon } from 'lucide-react'
import { type ReactNode, useId } from 'react'
import { cn } from '@/ui/cn'

/** The strip and its buttons, for choices without a label of their own. */
export const segmentsClass =
  'flex divide-x divide-border-strong overflow-hidden rounded-control border border-border-strong'

export const segmentClass =
  'px-3 font-medium outline-offset-[-2px] transition-colors duration-(--time-press) hover:bg-hover aria-pressed:bg-primary-soft aria-pressed:text-primary-strong'

interface SegmentsProps<Value extends string> {
  /** What is chosen here. */
  label: string
  hint?: ReactNode
  /** An icon stands in place of the label. Screen readers hear the name, or else the label. */
  options: { value: Value; label: string; icon?: LucideIcon; name?: string }[]
  value: Value
  onChange: (value: Value) => void
  /** The choice stands on its label's line, and drops below it where it doesn't fit. */
  inline?: boolean
  disabled?: boolean
  className?: string
}

/** A choice between a few short words, side by side in one field, with its label above. */
export function Segments<Value extends string>({
  label,
  hint,
  options,
  value,
  onChange,
  inline = false,
  disabled,
  className,
}: SegmentsProps<Value>) {
  const hintId = useId()
  return (
    <fieldset disabled={disabled} aria-describedby={hint ? hintId : undefined} className={cn('min-w-0', className)}>
      {/* A legend can't share its line with anything. */}
      <legend className={inline ? 'sr-only' : 'mb-1.5 text-table font-medium text-heading'}>{label}</legend>
      <div className={cn(inline && 'flex flex-wrap items-center justify-between gap-x-3 gap-y-1.5')}>
        {inline && (
          <span aria-hidden className="text-table font-medium text-heading">
            {label}
          </span>
        )}
        <div className={segmentsClass}>
          {options.map(({ icon: Icon, ...option }) => (
            <button
              key={option.value}
              type="button"
              aria-pressed={option.value === value}
              aria-label={option.name ?? (Icon && option.label)}
              title={Icon && option.label}
              onClick={() => onChange(option.value)}
              className={cn(
                segmentClass,
                'grid h-control min-w-0 flex-1 place-items-center',
                inline && 'h-control-small flex-auto px-2.5 text-table',
              )}
            >
              {Icon ? <Icon aria-hidden className="size-4" /> : option.label}
            </button>
          ))}
        </div>
      </div>
      {hint && (
        <p id={hintId} className="mt-1.5 text-small text-muted-text">
          {hint}
        </p>
      )}
    </fieldset>
  )
}
