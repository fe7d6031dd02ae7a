import { type ActivityFilters, useActivityFilterOptions } from '@/data/insights/activity'
import { Field } from '@/ui/base/field'
import { LoadFailed } from '@/ui/base/load-failed'
import { Combobox } from '@/ui/picker/combobox'
import { ClearFilters, DayFilter } from '@/ui/table/filters'
import { EVENT_OPTIONS } from './event-badge'

export const NO_FILTERS = {
  user_id: undefined,
  event: undefined,
  subject_type: undefined,
  from: undefined,
  to: undefined,
}

export const isFiltered = (filters: ActivityFilters) =>
  Object.keys(NO_FILTERS).some((key) => filters[key as keyof typeof NO_FILTERS])

interface ActivityFilterPanelProps {
  filters: ActivityFilters
  onChange: (changes: Partial<ActivityFilters>) => void
  /** One record's history is shown, so there is only one type. */
  hasOneType: boolean
}

export function ActivityFilterPanel({ filters, onChange, hasOneType }: ActivityFilterPanelProps) {
  const choices = useActivityFilterOptions()
  const { user_id = '', event = '', subject_type = '', from, to } = filters
  const shared = { loading: choices.isPending }
  return (
    <>
      <Field
        label="Staff member"
        hint={choices.isLoadingError && <LoadFailed form="line" what="The choices" read={choices} />}
      >
        <Combobox
          {...shared}
          placeholder="Anyone"
          options={choices.data?.users ?? []}
          value={user_id}
          onChange={(next) => onChange({ user_id: next })}
        />
      </Field>
      <Field label="Action">
        <Combobox
          placeholder="Any action"
          options={EVENT_OPTIONS}
          value={event}
          onChange={(next) => onChange({ event: next })}
        />
      </Field>
      <Field label="Record type">
        <Combobox
          {...shared}
          placeholder="Any record"
          options={choices.data?.types ?? []}
          value={subject_type}
          onChange={(next) => onChange({ subject_type: next })}
          disabled={hasOneType}
        />
      </Field>
      <DayFilter label="Date" value={{ from, to }} onChange={(range) => onChange({ from: range.from, to: range.to })} />
      {isFiltered(filters) && <ClearFilters onClick={() => onChange(NO_FILTERS)} />}
    </>
  )
}
