import type { AssessmentFilters } from '@/data/fraud/fraud'
import { DECISION_OPTIONS } from '@/fraud/score/risk-decision'
import { Field } from '@/ui/base/field'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import { RangeSlider } from '@/ui/editor/range-slider'
import { ChoiceFilter, ClearFilters } from '@/ui/table/filters'

export type Filters = Pick<AssessmentFilters, 'decision' | 'min_score' | 'max_score' | 'from' | 'to'>

export const isFiltered = (filters: Filters) => Object.values(filters).some((value) => value !== undefined)

interface VerificationFiltersProps {
  filters: Filters
  onChange: (filters: Filters) => void
}

export function VerificationFilters({ filters, onChange }: VerificationFiltersProps) {
  const { decision, min_score: min = 0, max_score: max = 100, from, to } = filters
  const set = (changes: Filters) => onChange({ ...filters, ...changes })
  /** The whole scale is no filter. */
  const setScores = (low: number, high: number) =>
    set({ min_score: low === 0 ? undefined : low, max_score: high === 100 ? undefined : high })
  return (
    <div className="grid gap-4">
      <ChoiceFilter
        label="Decision"
        any="All decisions"
        value={decision}
        options={DECISION_OPTIONS}
        onChange={(decision) => set({ decision })}
      />
      <fieldset className="grid gap-1.5">
        <legend className="mb-1.5 text-table font-medium text-heading">Trust score</legend>
        <p className="text-small text-muted-text">Minimum</p>
        <RangeSlider
          label="Minimum trust score"
          suffix=""
          value={min}
          onChange={(low) => setScores(low, Math.max(low, max))}
        />
        <p className="text-small text-muted-text">Maximum</p>
        <RangeSlider
          label="Maximum trust score"
          suffix=""
          value={max}
          onChange={(high) => setScores(Math.min(min, high), high)}
        />
      </fieldset>
      <Field label="Date">
        <DateRangePicker placeholder="Any date" value={{ from, to }} onChange={({ from, to }) => set({ from, to })} />
      </Field>
      {isFiltered(filters) && <ClearFilters onClick={() => onChange({})} />}
    </div>
  )
}
