import { Boxes } from 'lucide-react'
import { useState } from 'react'
import type { Product } from '@/data/catalogue/products'
import type { useSkuMap } from '@/data/inventory/inventory'
import type { ShiftTarget } from '@/inventory/transfer/transfers'
import { holds } from '@/lib/search-match'
import { Button } from '@/ui/base/button'
import { EmptyState } from '@/ui/base/empty-state'
import { joinReads } from '@/ui/base/part-read'
import { cn } from '@/ui/cn'
import { useIsMobile } from '@/ui/media-query'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { Absent } from '@/ui/table/column-kinds'
import type { Column } from '@/ui/table/columns'
import { DataTable } from '@/ui/table/data-table'
import { useProductsById } from './products-by-id'

const loadShift = () => import('@/inventory/transfer/shift-stock-modal')

interface MapRow {
  id: number
  name: string
  product?: Product
  quantities: Record<string, number>
  total: number
}

/** Where each product is held: a row for each, a column for each warehouse. */
export function SkuMapTab({ map }: { map: ReturnType<typeof useSkuMap> }) {
  const { warehouses = [], rows } = map.data?.data ?? {}
  const catalogue = useProductsById()
  const [search, setSearch] = useState('')
  const { row: target = null, show, panel } = useOpenRecord<ShiftTarget, 'shift'>()

  const found = rows
    ?.map((row) => toMapRow(row, catalogue.products.get(row.product_id)))
    .filter(({ id, product }) => holds(`${product?.name ?? ''} ${product?.sku ?? ''} ${id}`, search))
  const read = joinReads(map, catalogue)
  // What is searched may be among the names that are still to come.
  const isPending =
    !read.isLoadingError && (!found || catalogue.isPending || (found.length === 0 && !catalogue.isComplete))
  const shiftFrom = (row: MapRow, warehouse: number) =>
    show('shift', {
      product_id: row.id,
      variants: row.product?.variants,
      label: row.name,
      from_warehouse_id: warehouse,
      available: row.quantities[warehouse],
    })

  return (
    <>
      <DataTable
        data={isPending || read.isLoadingError ? undefined : found}
        read={{ ...read, isPending }}
        columns={[
          productColumn(useIsMobile()),
          ...warehouses.map(({ id, name }) => warehouseColumn(id, name, shiftFrom)),
          totalColumn,
        ]}
        what="The SKU map"
        searchPlaceholder="Search products…"
        searchValue={search}
        onSearchChange={setSearch}
        exportName={catalogue.isComplete ? 'sku-map' : undefined}
        selectable={false}
        labels={{ noResults: 'No stock to map' }}
        emptyState={
          <EmptyState
            icon={Boxes}
            title="No stock to map"
            description="Stock placed across warehouses will appear here as a cross-tab."
          />
        }
      />
      <OnDemand load={loadShift} {...panel('shift')} target={target} />
    </>
  )
}

const toMapRow = (
  { product_id: id, ...row }: Omit<MapRow, 'id' | 'name'> & { product_id: number },
  product?: Product,
) => ({
  ...row,
  id,
  product,
  name: product?.name ?? `Product #${id}`,
})

const Total = ({ row: { total } }: { row: MapRow }) => (
  <span className={cn('font-semibold', total > 0 ? 'text-heading' : 'text-destructive')}>{total}</span>
)

/** The head of a phone's card says the total as well. */
const productColumn = (isNarrow: boolean): Column<MapRow> => ({
  accessorKey: 'name',
  header: 'Product',
  cell: (row) => (
    <span className="flex justify-between gap-3">
      <span className="min-w-0">
        <span className="font-medium text-heading">{row.name}</span>
        {row.product?.sku && <span className="block text-small font-normal text-muted-text">{row.product.sku}</span>}
      </span>
      {isNarrow && <Total row={row} />}
    </span>
  ),
})

const warehouseColumn = (
  id: number,
  name: string,
  shiftFrom: (row: MapRow, warehouse: number) => void,
): Column<MapRow> => ({
  id: `warehouse-${id}`,
  accessorFn: ({ quantities }) => quantities[id] ?? 0,
  header: name,
  align: 'right',
  cell: (row) =>
    row.quantities[id] > 0 ? (
      <Button
        variant="ghost"
        size="sm"
        title="Shift stock from here"
        aria-label={`${row.quantities[id]}, shift stock of ${row.name} from ${name}`}
        className="-my-1 -mr-2 h-7 px-2 text-primary tabular-nums"
        onClick={() => shiftFrom(row, id)}
      >
        {row.quantities[id]}
      </Button>
    ) : (
      <Absent />
    ),
})

const totalColumn: Column<MapRow> = {
  accessorKey: 'total',
  header: 'Total',
  align: 'right',
  cell: (row) => <Total row={row} />,
  meta: { hideInMobileCard: true },
}
