/*
 * Shows the controls for type, category, party and dates, but keeps no choice itself. Each control
 * reports only the fields it changes, so the owner has to merge them into the filters it passes
 * back. Ids go into the pickers as text and come out as numbers again.
 */
import { type TransactionFilters, useCategories, useParties } from '@/data/accounting'
import { partyOptions } from '@/data/accounting-rules'
import { Field } from '@/ui/base/field'
import { DateRangePicker } from '@/ui/date/date-range-picker'
import { categoryLabel } from '@/ui/format'
import { Combobox } from '@/ui/picker/combobox'
import { ChoiceFilter, ClearFilters } from '@/ui/table/filters'
import { TRANSACTION_TYPES } from './transaction-types'

interface TransactionFilterPanelProps {
  filters: TransactionFilters
  /** Changes begin again at the first page. */
  onChange: (changes: TransactionFilters) => void
}

/**
 * Each key is there with undefined, so that merging this overwrites what was set; an empty object
 * would clear nothing. The same keys tell isFiltered where to look.
 */
const NONE: TransactionFilters = {
  type: undefined,
  category_id: undefined,
  party_id: undefined,
  date_from: undefined,
  date_to: undefined,
}

/**
 * A filter that has no key in NONE is neither counted here nor cleared. Values count when truthy,
 * so a category 7 does and an empty text doesn't.
 */
export const isFiltered = (filters: TransactionFilters) =>
  (Object.keys(NONE) as (keyof TransactionFilters)[]).some((name) => filters[name])

/**
 * An emptied picker gives '', which Number would turn into the id 0. So '' becomes undefined and
 * '12' becomes 12.
 */
const idOf = (value: string) => (value ? Number(value) : undefined)

export function TransactionFilterPanel({ filters, onChange }: TransactionFilterPanelProps) {
  // Until the answer is there, the picker has no options and shows that it is loading.
  const categories = useCategories()
  const parties = useParties()
  return (
    <div className="grid gap-4">
      <ChoiceFilter
        label="Type"
        any="All types"
        options={TRANSACTION_TYPES}
        value={TRANSACTION_TYPES.find(({ value }) => value === filters.type)?.value}
        onChange={(type) => onChange({ type })}
      />
      <Field label="Category">
        <Combobox
          options={(categories.data?.data ?? []).map(({ id, name }) => ({
            value: String(id),
            label: categoryLabel(name),
          }))}
          value={String(filters.category_id ?? '')}
          onChange={(id) => onChange({ category_id: idOf(id) })}
          loading={categories.isPending}
          placeholder="All categories"
        />
      </Field>
      <Field label="Party">
        <Combobox
          options={partyOptions(parties.data?.data ?? [])}
          value={String(filters.party_id ?? '')}
          onChange={(id) => onChange({ party_id: idOf(id) })}
          loading={parties.isPending}
          placeholder="All parties"
        />
      </Field>
      <Field label="Date">
        <DateRangePicker
          value={{ from: filters.date_from, to: filters.date_to }}
          onChange={({ from, to }) => onChange({ date_from: from, date_to: to })}
          placeholder="Any date"
        />
      </Field>
      {isFiltered(filters) && <ClearFilters onClick={() => onChange(NONE)} />}
    </div>
  )
}
