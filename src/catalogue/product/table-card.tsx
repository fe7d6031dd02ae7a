import type { ReactNode } from 'react'
import { Card, CardHeader, CardTitle } from '@/ui/base/card'
import { EmptyState } from '@/ui/base/empty-state'
import { LoadFailed } from '@/ui/base/load-failed'
import { Skeleton } from '@/ui/base/skeleton'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'
import type { DataTableProps } from '@/ui/table/table-props'

export interface Fact<Row> {
  header: string
  cell: (row: Row) => ReactNode
  align?: 'right'
  className?: string
}

interface TableCardProps<Row> {
  title: string
  columns: Fact<Row>[]
  /** Absent while they load. */
  rows: Row[] | undefined
  /** Without it a row is known by its `id`. */
  keyOf?: (row: Row) => string | number
  /** The read behind them, for rows that do not come with the page. */
  read?: DataTableProps<Row>['read']
  empty: { title: string; description?: ReactNode }
  /** Draws a row on phones, where its columns have no room side by side. */
  block?: (row: Row) => ReactNode
}

/** A short plain table in a card of its own: nothing to search, select or export. */
export const TableCard = <Row extends object>({
  title,
  columns,
  rows,
  keyOf = (row) => (row as { id: number }).id,
  read,
  empty,
  block,
}: TableCardProps<Row>) => {
  const isNarrow = useIsMobile()
  return (
    <Card className="overflow-hidden">
      <CardHeader>
        <CardTitle>{title}</CardTitle>
      </CardHeader>
      {!rows && read?.isLoadingError && <LoadFailed form="notice" what={title} read={read} className="m-4 mt-0" />}
      {!rows && !read?.isLoadingError && <Skeleton className="m-4 mt-0 h-40" />}
      {rows?.length === 0 && <EmptyState {...empty} className="border-0 py-8" />}
      {rows && rows.length > 0 && block && isNarrow && (
        <ul>
          {rows.map((row) => (
            <li key={keyOf(row)} className="border-t px-3 py-2.5">
              {block(row)}
            </li>
          ))}
        </ul>
      )}
      {rows && rows.length > 0 && !(block && isNarrow) && (
        <div className="border-t [&_:is(td,th):first-child]:pl-4 [&_:is(td,th):last-child]:pr-4">
          <Table>
            <TableHeader>
              <TableRow>
                {columns.map(({ header, align, className }) => (
                  <TableHead key={header} className={cn(align && 'text-end', className)}>
                    {header}
                  </TableHead>
                ))}
              </TableRow>
            </TableHeader>
            <TableBody>
              {rows.map((row) => (
                <TableRow key={keyOf(row)}>
                  {columns.map(({ header, cell, align, className }) => (
                    <TableCell key={header} className={cn(align && 'text-end tabular-nums', className)}>
                      {cell(row)}
                    </TableCell>
                  ))}
                </TableRow>
              ))}
            </TableBody>
          </Table>
        </div>
      )}
    </Card>
  )
}
