/*
 * Offers category, party and date filters for lists of the books, with room for a list's own
 * filters around them. The panel keeps no filter state: it reads the current values from its
 * caller and reports a choice as a partial change for the caller to merge.
 */
import type { ReactNode } from 'react'
import { useCategories } from '@/data/books/accounting-categories'
import { Field } from '@/ui/base/field'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import { categoryLabel } from '@/ui/format'
import { Combobox } from '@/ui/picker/combobox'
import { ClearFilters } from '@/ui/table/filters'
import { useBookedParties } from '../parties/booked-parties'

/** What every list of the books can be narrowed by. */
export interface BookFilters {
  search?: string
  /**
   * A number here but text in the Combobox: 7 goes in as "7" and comes back through Number. An
   * empty choice becomes 0, which turns into undefined, so 0 cannot serve as an id.
   */
  category_id?: number
  party_id?: number
  date_from?: string
  date_to?: string
}

interface BookFilterPanelProps {
  filters: BookFilters
  /**
   * Gets just the fields that changed, with undefined to lift a filter; both dates come in one
   * call.
   */
  onChange: (changes: BookFilters) => void
  /** Leaves the search alone. */
  onClear: () => void
  /** The list's own filters, before and after category and party. */
  before: ReactNode
  after?: ReactNode
}

/** Whether anything but the search narrows the list. */
export const isNarrowed = ({ search: _, ...filters }: BookFilters) => Object.values(filters).some(Boolean)

/**
 * The clear button follows isNarrowed, which also counts fields that a caller's filters have
 * beyond BookFilters, such as a type or status; a search alone does not bring it up.
 */
export function BookFilterPanel({ filters, onChange, onClear, before, after }: BookFilterPanelProps) {
  const categories = useCategories()
  const { picker } = useBookedParties()
  return (
    <div className="grid gap-4">
      {before}
      <Field label="Category">
        <Combobox
          read={categories}
          options={(categories.data?.data ?? []).map(({ id, name }) => ({
            value: String(id),
            label: categoryLabel(name),
          }))}
          value={String(filters.category_id ?? '')}
          onChange={(id) => onChange({ category_id: Number(id) || undefined })}
          placeholder="All categories"
        />
      </Field>
      <Field label="Party">
        <Combobox
          {...picker}
          value={String(filters.party_id ?? '')}
          onChange={(id) => onChange({ party_id: Number(id) || undefined })}
          placeholder="All parties"
        />
      </Field>
      {after}
      <Field label="Date">
        <DateRangePicker
          placeholder="Any date"
          value={{ from: filters.date_from, to: filters.date_to }}
          onChange={({ from, to }) => onChange({ date_from: from, date_to: to })}
        />
      </Field>
      {isNarrowed(filters) && <ClearFilters onClick={onClear} />}
    </div>
  )
}
