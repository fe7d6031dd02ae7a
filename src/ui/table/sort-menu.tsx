/*
 * Lists the sorts of a table in a menu, marks the button while one is in force and adds an entry
 * that clears it. The entries come from the caller or are made from the columns. A choice goes to
 * the caller's sort if there is one, and otherwise to the table's own.
 */
import { ArrowUpDown } from 'lucide-react'
import { Button } from '@/ui/base/button'
import {
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuLabel,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
} from '@/ui/base/dropdown-menu'
import { MenuChoice, MenuChoices } from '@/ui/base/menu-choices'
import { ActiveDot } from './active-dot'
import { canSort, columnId, headerText } from './columns'
import type { TableState } from './table-state'

/** Both directions of every column that has a plain name, unless the caller names the sorts. */
function sortOptions<Row>({ props, labels, isServer }: TableState<Row>) {
  // A table paged by the server doesn't sort its rows itself, so it offers only what the caller
  // names, or nothing.
  if (props.sortOptions || isServer) return props.sortOptions ?? []
  return props.columns.filter(canSort).flatMap((column) => {
    const name = headerText(column)
    if (!name) return []
    return [
      { key: `${columnId(column)}:asc`, label: `${name} (${labels.ascending})` },
      { key: `${columnId(column)}:desc`, label: `${name} (${labels.descending})` },
    ]
  })
}

export function SortMenu<Row>({ table }: { table: TableState<Row> }) {
  const { props, labels, pages } = table
  const options = sortOptions(table)
  // The caller's sort counts even while its value is null, which means unsorted; the table's own
  // must not show through then.
  const current = props.sort ? props.sort.value : table.ownSort
  if (options.length === 0) return null

  const choose = (key: string | null) => {
    // `sortBy` also goes back to the first page, so this way needs no more.
    if (!props.sort) return table.sortBy(key)
    props.sort.onChange(key)
    // In another order the server's pages hold other rows, so reading starts again at page 0.
    if (table.isServer) pages.turnTo(0)
  }
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant="outline" size="sm">
          <ArrowUpDown aria-hidden />
          {labels.sort}
          {current && <ActiveDot />}
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuLabel>{labels.sortBy}</DropdownMenuLabel>
        <MenuChoices value={current ?? ''} onValueChange={choose}>
          {options.map(({ key, label }) => (
            <MenuChoice key={key} value={key}>
              {label}
            </MenuChoice>
          ))}
        </MenuChoices>
        {current && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuItem onSelect={() => choose(null)}>{labels.clearSort}</DropdownMenuItem>
          </>
        )}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
