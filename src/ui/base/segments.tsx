import { cn } from '@/ui/cn'

interface SegmentsProps<Value extends string> {
  /** What is chosen here. */
  label: string
  options: { value: Value; label: string }[]
  value: Value
  onChange: (value: Value) => void
  disabled?: boolean
  className?: string
}

/** A choice between a few short words, side by side in one field, with its label above. */
export const Segments = <Value extends string>({
  label,
  options,
  value,
  onChange,
  disabled,
  className,
}: SegmentsProps<Value>) => (
  <fieldset disabled={disabled} className={cn('min-w-0', className)}>
    <legend className="mb-1.5 text-table font-medium text-heading">{label}</legend>
    <div className="flex divide-x divide-border-strong overflow-hidden rounded-control border border-border-strong">
      {options.map((option) => (
        <button
          key={option.value}
          type="button"
          aria-pressed={option.value === value}
          onClick={() => onChange(option.value)}
          className="h-control min-w-0 flex-1 px-3 font-medium outline-offset-[-2px] transition-colors duration-(--time-press) hover:bg-hover aria-pressed:bg-primary-soft aria-pressed:text-primary-strong"
        >
          {option.label}
        </button>
      ))}
    </div>
  </fieldset>
)
