import type { OrderFilters } from '@/data/orders/orders'
import { Field } from '@/ui/base/field'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import { ChoiceFilter, ClearFilters, SwitchFilter } from '@/ui/table/filters'
import { FULFILLMENT_FILTER_OPTIONS, isFiltered, ORDER_SOURCE_LABELS, withoutPanelFilters } from './filters'

interface OrderFilterPanelProps {
  filters: OrderFilters
  onChange: (filters: OrderFilters) => void
}

export function OrderFilterPanel({ filters, onChange }: OrderFilterPanelProps) {
  const set = (changes: OrderFilters) => onChange({ ...filters, ...changes })
  const sources = Object.entries(ORDER_SOURCE_LABELS).map(([value, label]) => ({ value, label }))
  return (
    <div className="grid gap-4">
      <ChoiceFilter
        label="Source"
        any="All sources"
        value={filters.source}
        options={sources}
        onChange={(source) => set({ source })}
      />
      <ChoiceFilter
        label="Fulfillment"
        any="Any fulfillment"
        value={filters.fulfillment_status}
        options={FULFILLMENT_FILTER_OPTIONS}
        onChange={(fulfillment_status) => set({ fulfillment_status })}
      />
      <Field label="Order date">
        <DateRangePicker
          placeholder="Any date"
          value={{ from: filters.from, to: filters.to }}
          onChange={({ from, to }) => set({ from, to })}
        />
      </Field>
      <SwitchFilter
        label="Possible duplicates only"
        checked={filters.possible_duplicate}
        onChange={(possible_duplicate) => set({ possible_duplicate })}
      />
      <SwitchFilter label="Show archived only" checked={filters.archived} onChange={(archived) => set({ archived })} />
      {isFiltered(filters) && <ClearFilters onClick={() => onChange(withoutPanelFilters(filters))} />}
    </div>
  )
}
