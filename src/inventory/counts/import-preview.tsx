import { memo } from 'react'
import { Badge } from '@/ui/base/badge'
import { Card } from '@/ui/base/card'
import { Table, TableBody, TableCell, TableHead, TableHeader, TableRow } from '@/ui/table/table'
import type { ImportRow } from './import-rows'

/** What each line of a text would do. */
export const ImportPreview = memo(({ rows }: { rows: ImportRow[] }) => (
  <Card className="mt-4 overflow-clip">
    <Table>
      <TableHeader>
        <TableRow>
          <TableHead className="w-12 text-end">#</TableHead>
          <TableHead>SKU</TableHead>
          <TableHead>Warehouse</TableHead>
          <TableHead className="text-end">Qty</TableHead>
          <TableHead>Status</TableHead>
        </TableRow>
      </TableHeader>
      <TableBody>
        {rows.map((row, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: lines are told apart by nothing but their place
          <TableRow key={index}>
            <TableCell className="text-end text-muted-text tabular-nums">{index + 1}</TableCell>
            <TableCell className="font-mono whitespace-nowrap text-heading">{row.sku}</TableCell>
            <TableCell>{row.warehouse || '—'}</TableCell>
            <TableCell className="text-end tabular-nums">{row.quantity}</TableCell>
            <TableCell>
              <Status row={row} />
            </TableCell>
          </TableRow>
        ))}
      </TableBody>
    </Table>
  </Card>
))

function Status({ row }: { row: ImportRow }) {
  if (row.error) return <Badge variant="destructive">{row.error}</Badge>
  return row.body ? <Badge variant="success">OK</Badge> : <span className="text-muted-text">Checking…</span>
}
