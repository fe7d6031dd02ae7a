import { segmentClass, segmentsClass } from '@/ui/base/segments'
import { cn } from '@/ui/cn'
import { DateRangePicker } from './date-range-picker'
import { DASHBOARD_RANGES, type DateRange, type QuickRange, toRange } from './days'

interface DashboardRangeProps {
  value: DateRange
  onChange: (range: DateRange | QuickRange) => void
}

/** The bar above a dashboard: four quick ranges, and a picker for any other. */
export function DashboardRange({ value, onChange }: DashboardRangeProps) {
  return (
    <div className="flex w-full flex-col gap-2 sm:w-auto sm:flex-row sm:flex-wrap sm:items-center">
      <div className={segmentsClass}>
        {DASHBOARD_RANGES.map((quick) => {
          const range = toRange(quick)
          return (
            <button
              key={quick.label}
              type="button"
              aria-pressed={value.from === range.from && value.to === range.to}
              className={cn(segmentClass, 'h-control flex-1 px-1 text-table leading-4 sm:px-3 sm:whitespace-nowrap')}
              onClick={() => onChange(quick)}
            >
              {quick.label}
            </button>
          )
        })}
      </div>
      <DateRangePicker value={value} onChange={onChange} placeholder="Custom range" className="sm:w-64" />
    </div>
  )
}
