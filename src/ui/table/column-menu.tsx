import { Columns3 } from 'lucide-react'
import { Button } from '@/ui/base/button'
import { DropdownMenu, DropdownMenuContent, DropdownMenuLabel, DropdownMenuTrigger } from '@/ui/base/dropdown-menu'
import { MenuSwitch } from '@/ui/base/menu-choices'
import { columnId, columnTitle } from './columns'
import type { TableState } from './table-state'

export function ColumnMenu<Row>({ table: { props, labels, hidden } }: { table: TableState<Row> }) {
  const columns = props.columns.filter((column) => column.enableHiding !== false && columnTitle(column))
  if (columns.length === 0) return null
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant="outline" size="sm">
          <Columns3 aria-hidden />
          {labels.columns}
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuLabel>{labels.columnVisibility}</DropdownMenuLabel>
        {columns.map((column) => {
          const id = columnId(column)
          return (
            <MenuSwitch key={id} checked={!hidden.keys.has(id)} onCheckedChange={() => hidden.toggle(id)}>
              {columnTitle(column)}
            </MenuSwitch>
          )
        })}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
