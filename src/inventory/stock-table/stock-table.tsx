import { Boxes } from 'lucide-react'
import { useState } from 'react'
import { type InventoryStock, useInventoryStocks } from '@/data/inventory/inventory'
import { WarehousePicker } from '@/inventory/goods/warehouse-picker'
import { QuickReceive } from '@/inventory/receiving/quick-receive'
import { EmptyState } from '@/ui/base/empty-state'
import { Field } from '@/ui/base/field'
import { useIsMobile } from '@/ui/media-query'
import { DetailRow, DetailSheet } from '@/ui/overlay/detail-sheet'
import { OnDemand } from '@/ui/overlay/on-demand'
import { useOpenRecord } from '@/ui/overlay/open-record'
import { DataTable } from '@/ui/table/data-table'
import { SwitchFilter } from '@/ui/table/filters'
import { useListState } from '@/ui/table/list-state'
import { productName, stockColumns } from './stock-columns'

const loadShift = () => import('@/inventory/transfer/shift-stock-modal')

interface StockTableProps {
  /** Binds the list to one warehouse. */
  warehouseId?: number
  hideWarehouseColumn?: boolean
}

/** What lies where: one row for each product, or variant, in each warehouse. */
export function StockTable({ warehouseId, hideWarehouseColumn }: StockTableProps) {
  const { asked, toFirstPage, table } = useListState()
  const [filters, setFilters] = useState<{ low_stock?: true; warehouse_id?: number }>({})
  const filter = (changes: typeof filters) => {
    setFilters({ ...filters, ...changes })
    toFirstPage()
  }
  const warehouse_id = warehouseId ?? filters.warehouse_id
  const list = useInventoryStocks({ ...asked, low_stock: filters.low_stock, warehouse_id })
  const { row: stock, show, panel } = useOpenRecord<InventoryStock, 'view' | 'shift'>()
  return (
    <>
      <DataTable
        {...table(list)}
        columns={stockColumns({ isNarrow: useIsMobile(), hideWarehouse: hideWarehouseColumn, show })}
        getRowId={(row) => `${row.product_id}/${row.product_variant_id}/${row.warehouse_id}`}
        what="Stock"
        searchPlaceholder="Search product / SKU…"
        exportName="inventory-stock"
        selectable={false}
        emptyState={
          <EmptyState
            icon={Boxes}
            title="No stock yet"
            description="What lies in your warehouses will show here, product by product."
            action={<QuickReceive variant="outline" />}
          />
        }
        filterActive={Boolean(filters.low_stock || warehouse_id)}
        filterPanel={
          <div className="grid gap-4">
            <SwitchFilter
              label="Low stock only"
              checked={filters.low_stock}
              onChange={(low_stock) => filter({ low_stock })}
            />
            {warehouseId === undefined && (
              <Field label="Warehouse">
                <WarehousePicker
                  short
                  placeholder="All warehouses"
                  value={String(filters.warehouse_id ?? '')}
                  onChange={(id) => filter({ warehouse_id: id ? Number(id) : undefined })}
                />
              </Field>
            )}
          </div>
        }
      />
      <DetailSheet {...panel('view')} title="Stock detail">
        <DetailRow label="Product" value={stock?.product?.name} />
        <DetailRow label="Variant" value={stock?.variant?.name} />
        <DetailRow label="Warehouse" value={stock?.warehouse?.name} />
        <DetailRow label="Quantity" value={stock?.quantity} />
        <DetailRow label="Reserved" value={stock?.reserved} />
        <DetailRow label="Available" value={stock?.available} />
        <DetailRow label="Storage code" value={stock?.storage_code} />
        <DetailRow label="Total sold" value={stock?.total_sold} />
      </DetailSheet>
      <OnDemand load={loadShift} {...panel('shift')} target={stock ? shiftOf(stock) : null} />
    </>
  )
}

const shiftOf = (stock: InventoryStock) => ({
  product_id: stock.product_id,
  product_variant_id: stock.product_variant_id,
  label: [productName(stock), stock.variant?.name].filter(Boolean).join(' — '),
  from_warehouse_id: stock.warehouse_id,
  available: stock.available,
})
