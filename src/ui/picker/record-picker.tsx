import { useState } from 'react'
import { useDebouncedValue } from '@/ui/debounced-value'
import { Combobox } from './combobox'
import type { ComboboxOption } from './options'

interface RecordPickerProps<Row extends { id: number }> {
  /** A hook that asks the server for what fits the search. */
  useFound: (search: string) => { data: { data: Row[] } | undefined; isFetching: boolean; isLoading: boolean }
  labelOf: (row: Row) => string
  groupOf?: (row: Row) => string | undefined
  /** The chosen record; it stays on offer though the search may not find it. */
  value: Row | null
  onChange: (row: Row | null) => void
  placeholder?: string
  /** In place of the placeholder until the first answer. */
  loadingText?: string
  onCreateNew?: () => void
  createLabel?: string
  clearable?: boolean
  disabled?: boolean
  className?: string
  id?: string
  'aria-label'?: string
  'aria-invalid'?: boolean
  'aria-describedby'?: string
}

/** One record out of more than a list could hold: the server is asked while the user types. */
export function RecordPicker<Row extends { id: number }>({
  useFound,
  labelOf,
  groupOf,
  value,
  onChange,
  placeholder = 'Select…',
  loadingText = 'Loading…',
  ...picker
}: RecordPickerProps<Row>) {
  const [search, setSearch] = useState('')
  const read = useFound(useDebouncedValue(search))
  const found = read.data?.data ?? []
  const listed = value && !found.some((row) => row.id === value.id) ? [value, ...found] : found
  const toOption = (row: Row): ComboboxOption => ({
    value: String(row.id),
    label: labelOf(row),
    group: groupOf?.(row),
  })
  return (
    <Combobox
      {...picker}
      options={listed.map(toOption)}
      value={value ? String(value.id) : ''}
      onChange={(id) => {
        onChange(listed.find((row) => String(row.id) === id) ?? null)
        setSearch('')
      }}
      onSearch={setSearch}
      loading={read.isFetching}
      placeholder={read.isLoading && !search ? loadingText : placeholder}
    />
  )
}
