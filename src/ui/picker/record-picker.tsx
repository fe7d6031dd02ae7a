import { useState } from 'react'
import type { Right } from '@/lib/rights'
import type { FieldAttributes } from '@/ui/base/field'
import type { PartRead } from '@/ui/base/part-read'
import { useDebouncedValue } from '@/ui/debounced-value'
import { Combobox } from './combobox'
import type { ComboboxOption } from './options'

interface RecordPickerProps<Row extends { id: number }> extends FieldAttributes {
  /** A hook that asks the server for what fits the search. */
  useFound: (search: string) => PartRead & { data: { data: Row[] } | undefined; isLoading: boolean }
  labelOf: (row: Row) => string
  /** What a record is called in full, such as its name and its code: who types that gets it by Enter at once. */
  namesOf?: (row: Row) => ComboboxOption['names']
  groupOf?: (row: Row) => string | undefined
  /** The chosen record. It is on offer as well while nothing is searched. */
  value: Row | null
  /** Also gets what was typed or scanned for it. */
  onChange: (row: Row | null, search: string) => void
  placeholder?: string
  /** In place of the placeholder until the first answer. */
  loadingText?: string
  onCreateNew?: () => void
  createLabel?: string
  createRight?: Right
  clearable?: boolean
  disabled?: boolean
  className?: string
}

/** One record out of more than a list could hold: the server is asked while the user types. */
export function RecordPicker<Row extends { id: number }>({
  useFound,
  labelOf,
  namesOf,
  groupOf,
  value,
  onChange,
  placeholder = 'Select…',
  loadingText = 'Loading…',
  ...picker
}: RecordPickerProps<Row>) {
  const [search, setSearch] = useState('')
  const asked = useDebouncedValue(search)
  const read = useFound(asked)
  const found = read.data?.data ?? []
  const listed = value && !search && !found.some((row) => row.id === value.id) ? [value, ...found] : found
  const toOption = (row: Row): ComboboxOption => ({
    value: String(row.id),
    label: labelOf(row),
    group: groupOf?.(row),
    names: namesOf?.(row),
  })
  return (
    <Combobox
      {...picker}
      options={listed.map(toOption)}
      selectedOption={value ? toOption(value) : undefined}
      value={value ? String(value.id) : ''}
      onChange={(id) => {
        onChange(listed.find((row) => String(row.id) === id) ?? null, search)
        setSearch('')
      }}
      onSearch={setSearch}
      loading={asked !== search || read.isLoading}
      read={read}
      placeholder={read.isLoading && !search ? loadingText : placeholder}
    />
  )
}
