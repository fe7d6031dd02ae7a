import type { ReactElement, ReactNode } from 'react'
import { useAllowedWarehouses } from '@/data/counter/counter'
import type { ReportDefinition, ReportParams } from '@/data/insights/reports'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import { OptionSelect } from '@/ui/picker/option-select'

type FilterKey = NonNullable<ReportDefinition['filters']>[number]

interface FilterProps {
  filters: ReportParams
  onChange: (changes: Partial<ReportParams>) => void
}

const WINDOWS = [7, 30, 60, 90, 180].map((days) => ({ value: String(days), label: `Last ${days} days` }))

const GROUPINGS: { value: NonNullable<ReportParams['group_by']>; label: string }[] = [
  { value: 'day', label: 'Daily' },
  { value: 'month', label: 'Monthly' },
  { value: 'year', label: 'Yearly' },
]

interface LabelledProps {
  label: string
  hint?: ReactNode
  children: ReactElement<{ id?: string }>
}

const Labelled = ({ label, ...field }: LabelledProps) => (
  <Field
    label={<span className="text-label font-semibold tracking-[0.06em] text-muted-text uppercase">{label}</span>}
    {...field}
  />
)

const EVERYWHERE = '__all__'

function WarehouseFilter({ filters, onChange }: FilterProps) {
  const warehouses = useAllowedWarehouses()
  const options = warehouses.data?.map(({ id, name }) => ({ value: String(id), label: name })) ?? []
  return (
    <Labelled
      label="Warehouse"
      hint={warehouses.isLoadingError && <LoadFailed form="line" what="Warehouses" read={warehouses} />}
    >
      <OptionSelect
        options={[{ value: EVERYWHERE, label: warehouses.isPending ? 'Loading…' : 'All warehouses' }, ...options]}
        value={String(filters.warehouse_id ?? EVERYWHERE)}
        onChange={(id) => onChange({ warehouse_id: id === EVERYWHERE ? undefined : Number(id) })}
      />
    </Labelled>
  )
}

const CONTROLS: Record<FilterKey, (props: FilterProps) => ReactElement> = {
  window_days: ({ filters, onChange }) => (
    <Labelled label="Window">
      <OptionSelect
        options={WINDOWS}
        value={String(filters.window_days ?? 30)}
        onChange={(days) => onChange({ window_days: Number(days) })}
      />
    </Labelled>
  ),
  group_by: ({ filters, onChange }) => (
    <Labelled label="Group by">
      <OptionSelect
        options={GROUPINGS}
        value={filters.group_by ?? 'month'}
        onChange={(group_by) => onChange({ group_by })}
      />
    </Labelled>
  ),
  date_range: ({ filters: { from, to }, onChange }) => (
    <Labelled label="Date range">
      <DateRangePicker
        placeholder="Any time"
        value={{ from, to }}
        onChange={(range) => onChange({ from: range.from, to: range.to })}
      />
    </Labelled>
  ),
  warehouse_id: WarehouseFilter,
}

/** The filters that a report takes, those that this version knows. */
export const ReportFilterPanel = ({ keys, ...props }: FilterProps & { keys: FilterKey[] }) =>
  keys.map((key) => {
    const Control = CONTROLS[key]
    return Control && <Control key={key} {...props} />
  })

/** A window or a grouping is always chosen, and narrows nothing. */
export const isNarrowed = (keys: FilterKey[], { from, to, warehouse_id }: ReportParams) =>
  (keys.includes('date_range') && Boolean(from || to)) || (keys.includes('warehouse_id') && warehouse_id !== undefined)
