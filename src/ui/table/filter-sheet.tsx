import { ListFilter } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import {
  Sheet,
  SheetClose,
  SheetContent,
  SheetDescription,
  SheetFooter,
  SheetHeader,
  SheetTitle,
  SheetTrigger,
} from '@/ui/overlay/sheet'
import { ActiveDot } from './active-dot'
import { columnId } from './columns'
import { DATE_FIELDS, type DateField, isOpenRange } from './rows'
import type { TableState } from './table-state'

export function FilterSheet<Row>({ table }: { table: TableState<Row> }) {
  const { props, labels, ranges, narrow } = table
  // A server narrows its list by itself: its screens bring their own date filter.
  const dates = table.isServer
    ? []
    : DATE_FIELDS.filter((field) => props.columns.some((column) => columnId(column) === field))
  if (!props.filterPanel && dates.length === 0) return null

  const hasDates = dates.some((field) => !isOpenRange(ranges[field]))
  const names: Record<DateField, string> = { created_at: labels.createdAt, updated_at: labels.updatedAt }
  return (
    <Sheet>
      <SheetTrigger>
        <Button variant="outline" size="sm">
          <ListFilter aria-hidden />
          {labels.filter}
          {(props.filterActive || hasDates) && (
            <>
              <ActiveDot />
              <span className="sr-only">({labels.filters})</span>
            </>
          )}
        </Button>
      </SheetTrigger>
      <SheetContent className="max-w-sm">
        <SheetHeader>
          <SheetTitle>{labels.filters}</SheetTitle>
          <SheetDescription>{labels.refineList}</SheetDescription>
        </SheetHeader>
        {props.filterPanel}
        {dates.map((field) => (
          <section key={field} className="grid gap-1.5">
            <h3 className="text-table font-medium text-heading">{names[field]}</h3>
            <DateRangePicker
              placeholder={labels.anyTime}
              value={ranges[field] ?? {}}
              onChange={(range) => narrow({ ...ranges, [field]: range })}
            />
          </section>
        ))}
        <SheetFooter>
          {dates.length > 0 && (
            <Button variant="outline" disabled={!hasDates} onClick={() => narrow({})}>
              {labels.clearDates}
            </Button>
          )}
          <SheetClose>
            <Button className="flex-1">{labels.done}</Button>
          </SheetClose>
        </SheetFooter>
      </SheetContent>
    </Sheet>
  )
}
