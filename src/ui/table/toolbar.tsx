import { Search } from 'lucide-react'
import { useState, useTransition } from 'react'
import { Input } from '@/ui/base/input'
import { ColumnMenu } from './column-menu'
import { ExportMenu } from './export-menu'
import { FilterSheet } from './filter-sheet'
import { SortMenu } from './sort-menu'
import type { TableState } from './table-state'

export function Toolbar<Row>({ table }: { table: TableState<Row> }) {
  const { searchable = true, onSearchChange, toolbar } = table.props
  return (
    <div className="flex flex-col gap-2 pb-2 sm:flex-row sm:items-center md:p-3">
      {searchable || onSearchChange ? <SearchBox table={table} /> : <div className="flex-1" />}
      {/* On phones one line of words, so that the list begins in sight. */}
      <div className="flex gap-2 *:flex-1 max-sm:[&>button]:px-1 max-sm:[&>button>svg]:hidden sm:ml-auto sm:*:flex-none">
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
    <div className="relative w-full sm:max-w-80">
      <Search
        aria-hidden
        className="pointer-events-none absolute top-1/2 left-3 size-4 -translate-y-1/2 text-muted-text"
        strokeWidth={1.75}
      />
      <Input
        type="search"
        enterKeyHint="search"
        placeholder={name}
        aria-label={name}
        value={isBehind ? typed : search}
        onChange={({ target }) => {
          setTyped(target.value)
          follow(() => searchFor(target.value))
        }}
        className="h-control-small pl-9 md:text-table"
      />
    </div>
  )
}
