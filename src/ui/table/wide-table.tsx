import { behindClass } from '@/ui/base/part-read'
import { Skeleton } from '@/ui/base/skeleton'
import { columnId } from './columns'
import { EmptyRows } from './empty-rows'
import { Table, TableBody, TableCell, TableRow } from './table'
import type { TableState } from './table-state'
import { WholeColumns } from './whole-columns'
import { WideHead } from './wide-head'
import { WideRows } from './wide-rows'

const PLACEHOLDERS = ['1', '2', '3', '4', '5', '6']

/** The list from 768 px on. */
export function WideTable<Row>({ table }: { table: TableState<Row> }) {
  const { columns, pages, selection, isLoading, isBehind } = table
  const hasSerial = !columns.some((column) => columnId(column) === 'sl')
  const width = columns.length + Number(selection.isEnabled) + Number(hasSerial)
  const hasRows = !isLoading && pages.rows.length > 0
  return (
    <WholeColumns table={table} hasSerial={hasSerial}>
      <Table>
        <WideHead table={table} hasSerial={hasSerial} />
        <TableBody className={isBehind ? behindClass : undefined}>
          {isLoading &&
            PLACEHOLDERS.map((key) => (
              <TableRow key={key}>
                <TableCell colSpan={width}>
                  <Skeleton className="my-1 h-4" />
                </TableCell>
              </TableRow>
            ))}
          {hasRows && <WideRows table={table} hasSerial={hasSerial} width={width} />}
          {!isLoading && !hasRows && (
            <TableRow className="hover:[--row:var(--card)]">
              <TableCell colSpan={width} className="p-0">
                <div className="sticky left-0 w-[100cqw]">
                  <EmptyRows table={table} />
                </div>
              </TableCell>
            </TableRow>
          )}
        </TableBody>
      </Table>
    </WholeColumns>
  )
}
