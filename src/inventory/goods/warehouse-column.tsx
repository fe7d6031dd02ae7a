import { Absent, type More } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'

/** Where something lies, or happened. */
export const warehouseColumn = <Row extends { warehouse?: { name: string } | null }>(
  more?: More<Row>,
): Column<Row> => ({
  id: 'warehouse',
  accessorFn: ({ warehouse }) => warehouse?.name,
  header: 'Warehouse',
  cell: ({ warehouse }) => warehouse?.name ?? <Absent />,
  ...more,
})
