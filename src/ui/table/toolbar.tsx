import { useState, useTransition } from 'react'
import { SearchInput } from '@/ui/base/search-input'
import { cn } from '@/ui/cn'
import { ColumnMenu } from './column-menu'
import { ExportMenu } from './export-menu'
import { FilterSheet } from './filter-sheet'
import { SortMenu } from './sort-menu'
import type { TableState } from './table-state'

/** On phones buttons are signs without words, on the line of the search, so that the list begins in sight. */
const signsOnly =
  'max-sm:[&>button]:w-control max-sm:[&>button]:gap-0 max-sm:[&>button]:px-0 max-sm:[&>button]:text-[0px]'

export function Toolbar<Row>({ table }: { table: TableState<Row> }) {
  const { searchable = true, onSearchChange, toolbar } = table.props
  return (
    <div className={cn('flex flex-wrap items-center gap-2 pb-2 md:p-3', signsOnly)}>
      {searchable || onSearchChange ? <SearchBox table={table} /> : <div className="flex-1" />}
      <div className={cn('ml-auto flex gap-2', signsOnly)}>
        <SortMenu table={table} />
        <FilterSheet table={table} />
        <ExportMenu table={table} />
        <ColumnMenu table={table} />
      </div>
      {toolbar}
    </div>
  )
}

/** Shows every key at once; the list, and the page around it, follow as soon as there is time. */
function SearchBox<Row>({ table: { props, labels, search, searchFor } }: { table: TableState<Row> }) {
  const [typed, setTyped] = useState('')
  const [isBehind, follow] = useTransition()
  const name = props.searchPlaceholder ?? labels.searchPlaceholder
  return (
    <SearchInput
      small
      placeholder={name}
      aria-label={name}
      value={isBehind ? typed : search}
      onChange={({ target }) => {
        setTyped(target.value)
        follow(() => searchFor(target.value))
      }}
      // The next code that is scanned takes the place of this one.
      onKeyDown={({ key, currentTarget, nativeEvent }) => {
        if (key === 'Enter' && !nativeEvent.isComposing) currentTarget.select()
      }}
      className="min-w-24 flex-1 sm:max-w-80 sm:min-w-40"
    />
  )
}
