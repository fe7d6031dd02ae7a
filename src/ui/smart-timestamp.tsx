import { cn } from '@/ui/cn'
import { type DateValue, formatSmartTimestamp, type TimestampStyle } from '@/ui/format'
import { useMinute } from './minute'

interface SmartTimestampProps {
  date: DateValue
  style?: TimestampStyle
  className?: string
}

/** A moment in few words, with its full date and time on hover. */
export function SmartTimestamp({ date, style, className }: SmartTimestampProps) {
  useMinute()
  const { label, full } = formatSmartTimestamp(date, style)
  if (label === '—') return <span className={cn('text-muted-text', className)}>—</span>
  return (
    <span
      title={full}
      className={cn(
        'cursor-help tabular-nums decoration-border-strong underline-offset-[3px] hover:text-heading hover:underline',
        className,
      )}
    >
      {label}
    </span>
  )
}
